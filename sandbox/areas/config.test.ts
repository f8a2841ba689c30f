/*
 * Checks the status, configuration and log routes over HTTP, against a sandbox that listens for
 * the whole file and is closed at the end. Answers are parsed with the contract's schemas, so a
 * wrong shape fails a test as much as a wrong value.
 */
import { ConfigResponseSchema, SourceUrlSchema } from '@client/contract/content/config';
import { LogResponseSchema } from '@client/contract/content/log';
import { ServerStatusResponseSchema } from '@client/contract/content/serverStatus';
import { commerceApiUrl, toSandboxPath } from '../addresses';
import { createSandbox } from '../createSandbox';

const sandbox = createSandbox();
let api: string;
beforeAll(async () => {
  // The address is known only once the sandbox listens, so requests have to wait for this hook.
  api = (await sandbox.listen()) + toSandboxPath(commerceApiUrl);
});
afterAll(() => sandbox.close());

test('the shop is open', async () => {
  const response = await fetch(`${api}/serverStatus`);
  expect(ServerStatusResponseSchema.parse(await response.json())).toEqual({ status: 200 });
});

test("the API returns its version and the website's address", async () => {
  ConfigResponseSchema.parse(await (await fetch(`${api}/config`)).json());
  const { source } = SourceUrlSchema.parse(await (await fetch(`${api}/config/native_app/sourceUrl`)).json());
  expect(source).toBe('https://www.orv-shop.example');
  expect((await fetch(`${api}/config/another/sourceUrl`)).status).toBe(404);
});

test('the API takes a log, but not from just anybody', async () => {
  const entry = { timestamp: '1', message: 'Hello', attributes: { logLevel: 'info', info: {} } };
  // The sender's headers are the only thing that varies between the two calls, so the missing
  // client header explains the second answer.
  const log = async (sender: object) => {
    const headers = { 'content-type': 'application/json', ...sender };
    const body = JSON.stringify({ common: {}, logs: [entry] });
    return (await fetch(`${api}/log`, { method: 'POST', headers, body })).json();
  };
  LogResponseSchema.parse(await log({ 'orv-b2c-client': 'native_app' }));
  expect(await log({})).toMatchObject({ data: { errors: { 'orv-b2c-client': { location: 'headers' } } } });
});

test('a header that the contract does not allow is refused', async () => {
  // This route takes no input of its own, yet the header is still validated.
  const response = await fetch(`${api}/config`, { headers: { 'x-auth-method': 'password' } });
  expect(await response.json()).toMatchObject({ name: 'ValidationError' });
});
