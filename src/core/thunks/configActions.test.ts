import { NetworkUnreachableError } from '@client/contract/errors/NetworkUnreachableError';
import { loggedMessages } from '@test/log';
import { setReachable } from '@test/setReachable';
import { of, throwError } from 'rxjs';
import { APIClient } from '../api/APIClient';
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

it('asks again when the network is back', async () => {
  const app = await startApp();
  const ask = jest.spyOn(APIClient.serverStatus, 'getServerStatus').mockReturnValue(of({ status: 200 }));
  ask.mockReturnValueOnce(throwError(() => new NetworkUnreachableError()));
  setReachable(false);
  await expect(app.run(getServerStatus())).rejects.toBeDefined();
  expect(getIsInServiceMaintenance(app.getState())).toBe(true);
  setReachable(true);
  expect(getIsInServiceMaintenance(app.getState())).toBe(false);
  expect(ask).toHaveBeenCalledTimes(2);
});
