/*
 * Tests how a sandbox routes requests, reads paths and queries, and reports errors. The sandbox
 * gets the commerce API with two failing routes added, and an invented parts service whose routes
 * echo their input. `send` maps an app address to a sandbox path and returns status and text,
 * while `get` parses that text as JSON.
 */
import { ClosedStoreError } from '@client/contract/errors/typedErrors';
import { commerceApiUrl, toSandboxPath } from './addresses';
import { createSandbox } from './createSandbox';
import { ApiError } from './hosts/ApiError';
import { commerceApi } from './hosts/commerceApi';

const partsUrl = 'https://parts.example/v1';

const sandbox = createSandbox({
  services: {
    // Registers the usual commerce API first and adds the failing routes to the same instance, so
    // their errors go through that API's own error handling.
    [commerceApiUrl]: (api) => {
      commerceApi(api);
      api.get('/refused', () => {
        throw new ApiError(ClosedStoreError, 'This store is closed.', { id: '17' });
      });
      api.get('/broken', () => {
        throw new Error('a bug');
      });
    },
    [partsUrl]: (parts) => {
      parts.get('/parts/:id', ({ params }) => params);
      // Overlaps with the route above; Fastify prefers a literal segment to a parameter, whichever
      // was registered first.
      parts.get('/parts/types', () => ['literal']);
      parts.get('/search', ({ query }) => query);
      parts.get('/flags', ({ world }) => world.flags);
    },
  },
});
let origin: string;
beforeAll(async () => {
  origin = await sandbox.listen();
});
afterAll(() => sandbox.close());

const send = async (url: string, init?: RequestInit) => {
  const response = await fetch(origin + toSandboxPath(url), init);
  return { status: response.status, body: await response.text() };
};
const get = async (url: string) => JSON.parse((await send(url)).body);

test.each(['/serverStatus', '/serverStatus/'])('responds to GET %s', async (path) => {
  expect(await send(commerceApiUrl + path)).toEqual({ status: 200, body: '{"status":200}' });
});

test('each sandbox has its own world', async () => {
  sandbox.world.flags = { chat: true };
  // Creates a second sandbox and changes its flags after the first one's, so a shared world would
  // show up as `chat: false`.
  createSandbox().world.flags = { chat: false };
  expect(await get(`${partsUrl}/flags`)).toEqual({ chat: true });
});

describe('the commerce API responds with errors in its own format', () => {
  const json = { 'content-type': 'application/json' };
  test.each<[string, string, RequestInit, number, object]>([
    [
      'with data',
      '/refused',
      {},
      400,
      { name: 'ClosedStoreError', message: 'This store is closed.', data: { id: '17' } },
    ],
    [
      'an unknown operation',
      '/nothing?a=1',
      {},
      404,
      { name: 'NotFoundError', message: expect.stringContaining('/nothing') },
    ],
    [
      'a broken body',
      '/serverStatus',
      { method: 'POST', headers: json, body: '{"a' },
      400,
      { name: 'BadRequestError', message: expect.any(String) },
    ],
  ])('%s', async (_case, path, init, status, refusal) => {
    const reply = await send(commerceApiUrl + path, init);
    expect(reply.status).toBe(status);
    expect(JSON.parse(reply.body)).toEqual(refusal);
  });

  test('a bug, which is shown in the console too', async () => {
    // Replaces `console.error` to record the call and keep the expected error out of the test
    // output.
    const shown = jest.spyOn(console, 'error').mockImplementation();
    const reply = await send(`${commerceApiUrl}/broken`);
    expect(reply).toMatchObject({ status: 500, body: expect.stringContaining('"BadCommunicationError"') });
    expect(shown).toHaveBeenCalledWith(expect.objectContaining({ message: 'a bug' }));
    shown.mockRestore();
  });
});

// Covers both an unknown host and an unknown path on a known host; the message repeats the full
// address, including its query.
test.each(['https://unknown.example/a?b=1', `${partsUrl}/unknown`])(
  'names what is missing: %s',
  async (url) => {
    expect(await send(url)).toEqual({ status: 404, body: `The sandbox has no GET ${url}` });
  },
);

// Values must be decoded exactly once: `100%2525` gives `100%25`, and a second pass would give
// `100%`. An encoded slash stays inside its segment. The 5000 characters exceed Fastify's default
// limit for a path parameter, and `%.20s` shortens them in the test name.
test.each([
  ['a%2Fb%20c', { id: 'a/b c' }],
  ['100%2525', { id: '100%25' }],
  ['x'.repeat(5000), { id: 'x'.repeat(5000) }],
  ['types', ['literal']],
])('reads the path value %.20s', async (segment, reply) => {
  expect(await get(`${partsUrl}/parts/${segment}`)).toEqual(reply);
});

test('reads records and long lists from the query', async () => {
  const filters = Array.from({ length: 60 }, (_, index) => ({ key: `k${index}`, value: 'a&b' }));
  // Mixes escaped and plain brackets, which must lead to the same nested records. The `%26` must
  // become `&` within the value without splitting the query there.
  const query = filters.map(
    ({ key }, index) => `filters%5B${index}%5D%5Bkey%5D=${key}&filters[${index}][value]=a%26b`,
  );
  // The empty `zip` has to arrive as an empty string, and all 60 filters as a list in their
  // original order.
  expect(await get(`${partsUrl}/search?vehicle[id]=7&zip=&${query.join('&')}`)).toEqual({
    vehicle: { id: '7' },
    zip: '',
    filters,
  });
});
