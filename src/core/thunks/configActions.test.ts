import { loggedMessages } from '@test/log';
import { getIsInServiceMaintenance, getSource } from '../store/config';
import { getServerStatus, getSourceUrl } from './configActions';
import { startApp } from './thunkFixture';

it('learns the address of the website', async () => {
  const app = await startApp();
  app.respond({ 'GET /config/native_app/sourceUrl': { source: 'https://www.example.com' } });
  await app.run(getSourceUrl());
  expect(getSource(app.getState())).toBe('https://www.example.com');
});

it('is in maintenance while the server does not answer', async () => {
  const app = await startApp();
  app.server.respondNext('GET /serverStatus', { status: 503, data: '' });
  await expect(app.run(getServerStatus())).rejects.toBeDefined();
  expect(getIsInServiceMaintenance(app.getState())).toBe(true);
  expect(loggedMessages('error')).toEqual([
    'Could not retrieve server status. RIRI services may not be operational',
    'Failed action in observable thunk',
  ]);

  app.respond({ 'GET /serverStatus': { status: 200 } });
  expect(await app.run(getServerStatus())).toBe(200);
  expect(getIsInServiceMaintenance(app.getState())).toBe(false);
});
