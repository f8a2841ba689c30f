import { lastValueFrom } from 'rxjs';
import { scriptedApi } from '../../core/http/scriptedApi';
import { ConfigService } from './ConfigService';

/** The server responds with these errors, one per request, and then succeeds. */
function setUp(...refusals: string[]) {
  let count = 0;
  const { api, sent } = scriptedApi(() => {
    const name = refusals[count++];
    return name ? { status: 400, data: { name, message: `${count}` } } : { data: { source: 'site' } };
  });
  return { service: new ConfigService(api), sent };
}

it('repeats a request after a server error, under one request id', async () => {
  const { service, sent } = setUp('BadCommunicationError');
  expect(await lastValueFrom(service.getClientSourceUrl('native_app'))).toEqual({ source: 'site' });
  expect(sent.map(({ url }) => url)).toEqual(Array(2).fill('/config/native_app/sourceUrl'));
  expect(new Set(sent.map(({ headers }) => headers['orv-b2c-requestId'])).size).toBe(1);
});

it.each([
  ['BadCommunicationError', undefined, 4],
  ['BadCommunicationError', 0, 1],
  ['NotFoundError', undefined, 1],
])('gives up on %s with %s retries after %i requests', async (name, retryCount, requests) => {
  const { service, sent } = setUp(...Array(9).fill(name));
  const asking = service.retryRequest({ method: 'GET', url: '/config' }, retryCount);
  await expect(lastValueFrom(asking)).rejects.toMatchObject({ name, message: `${requests}` });
  expect(sent).toHaveLength(requests);
});
