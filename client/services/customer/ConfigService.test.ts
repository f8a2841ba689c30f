import { lastValueFrom } from 'rxjs';
import { Api } from '../../core/http/Api';
import { NetworkStateService } from '../../core/http/NetworkStateService';
import { NoopNetworkStateSource } from '../../core/http/NoopNetworkStateSource';
import { type ScriptedRequest, scriptedTransport } from '../../core/http/scriptedTransport';
import { NoopLogger } from '../../core/logger/NoopLogger';
import { ConfigService } from './ConfigService';

/** The server refuses with these errors, one a request, and answers after them. */
function setUp(...refusals: string[]) {
  const sent: ScriptedRequest[] = [];
  const transport = scriptedTransport((request) => {
    const name = refusals[sent.length];
    sent.push(request);
    return name ? { status: 400, data: { name, message: `${sent.length}` } } : { data: { source: 'site' } };
  });
  const network = new NetworkStateService(new NoopNetworkStateSource());
  const service = new ConfigService(
    new Api({ apiBase: 'https://api' }, {}, network, transport, new NoopLogger()),
  );
  return { service, sent };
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
