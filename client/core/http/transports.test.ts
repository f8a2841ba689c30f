import { lastValueFrom } from 'rxjs';
import type { HttpMethod } from '../../contract/registry/http';
import { PrimaryHttpClient } from './PrimaryHttpClient';
import { SecondaryHttpClient } from './SecondaryHttpClient';
import { ServerHttpClient } from './ServerHttpClient';
import { transportCases } from './transportCases';
import { startTransportServer } from './transportServer';

let server: Awaited<ReturnType<typeof startTransportServer>>;
beforeAll(async () => {
  server = await startTransportServer();
});
afterAll(() => server.close());

describe.each([
  { name: 'PrimaryHttpClient', create: byFetch, isFetch: false },
  {
    name: 'SecondaryHttpClient',
    create: (settings: Settings) => new SecondaryHttpClient(settings),
    isFetch: true,
  },
  { name: 'ServerHttpClient', create: (settings: Settings) => new ServerHttpClient(settings), isFetch: true },
])('$name', ({ create, isFetch }) => {
  it.each(transportCases)('$name', ({ run }) => run({ create, isFetch, url: server.url }));
});

type Settings = { baseURL: string; headers: Record<string, string> };

function byFetch(settings: Settings) {
  return new PrimaryHttpClient({ ...settings, adapter: 'fetch' });
}

it('accepts a method in upper or lower case, but not mixed', async () => {
  const http = byFetch({ baseURL: server.url, headers: {} });
  const send = (method: string) => lastValueFrom(http.request({ method: method as HttpMethod, url: '/' }));
  expect((await send('get')).config.method).toBe('GET');
  await expect(send('OPTIONS')).rejects.toThrow('Invalid request method.');
});

it("sends the browser's cookies only when configured to", async () => {
  const fetched = jest.spyOn(globalThis, 'fetch');
  const settings = { baseURL: server.url };
  await lastValueFrom(new SecondaryHttpClient(settings).request({ method: 'GET', url: '/' }));
  await lastValueFrom(
    new SecondaryHttpClient({ ...settings, credentials: 'include' }).request({ method: 'GET', url: '/' }),
  );
  expect(fetched.mock.calls.map(([, init]) => init?.credentials)).toEqual(['omit', 'include']);
});
