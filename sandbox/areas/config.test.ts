import { ServerStatusResponseSchema } from '@client/contract/content/serverStatus';
import { commerceApiUrl, toSandboxPath } from '../addresses';
import { createSandbox } from '../createSandbox';

const sandbox = createSandbox();
let api: string;
beforeAll(async () => {
  api = (await sandbox.listen()) + toSandboxPath(commerceApiUrl);
});
afterAll(() => sandbox.close());

test('the server status tells whether the shop works', async () => {
  const healthy = await fetch(`${api}/serverStatus`);
  expect(ServerStatusResponseSchema.parse(await healthy.json())).toEqual({ status: 200 });

  sandbox.world.isHealthy = false;
  const ill = await fetch(`${api}/serverStatus`);
  expect([ill.status, await ill.json()]).toEqual([
    503,
    { name: 'ServiceUnavailableError', message: 'The shop is closed for maintenance.' },
  ]);
});
