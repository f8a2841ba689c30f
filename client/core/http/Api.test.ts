import { inspect } from 'node:util';
import { lastValueFrom, type Observable, of, throwError } from 'rxjs';
import { BadCommunicationError, NotFoundError } from '../../contract/errors/typedErrors';
import type { HttpConfig } from '../../contract/registry/http';
import { Api, type ApiHooks, type ApiOptions } from './Api';
import { type NetworkState, NetworkStateService } from './NetworkStateService';
import { NoopNetworkStateSource } from './NoopNetworkStateSource';
import { type ScriptedRequest, scriptedTransport } from './scriptedTransport';

type Responder = Parameters<typeof scriptedTransport>[0];

const logger = { debug: jest.fn(), warn: jest.fn() };
beforeEach(() => jest.resetAllMocks());

/** Creates a pipeline that records its requests in `sent`. */
function setUp({
  respond = () => ({}),
  hooks = {},
  network = new NoopNetworkStateSource().fetch(),
  ...options
}: Partial<ApiOptions> & { respond?: Responder; hooks?: ApiHooks; network?: Observable<NetworkState> } = {}) {
  const sent: ScriptedRequest[] = [];
  const transport = scriptedTransport((request) => {
    sent.push(request);
    return respond(request);
  });
  const factory = jest.fn(transport);
  const source = { addNetworkStateChangeListener: () => () => {}, fetch: jest.fn(() => network) };
  const networkState = new NetworkStateService(source);
  const api = new Api({ apiBase: 'https://api', ...options }, hooks, networkState, factory, logger);
  return { api, sent, factory, networkState, source };
}

const failing =
  (name: string, status = 400) =>
  () => ({ status, data: { name, message: 'Said so' } });
const get: HttpConfig = { method: 'GET', url: '/products' };
/** As secret as the password that it is made from. */
const loginRequestId = 'made-from-a-password';

describe('the transport it makes', () => {
  const headers = { 'accept-encoding': 'identity' };
  const deviceInformation = { device: 'tablet', client: 'native_app', os: 'ios' };
  it.each<[Partial<ApiOptions>, string, object]>([
    [{}, 'https://api/v33', headers],
    [{ apiBase: 'https://api/', apiVersion: 'v34' }, 'https://api//v34', headers],
    [{ omitVersion: true, userAgent: 'ORV' }, 'https://api', { ...headers, 'user-agent': 'ORV' }],
    [{ isBrowserClient: true, userAgent: 'ORV', apiKey: '' }, 'https://api/v33', {}],
    [{ apiKey: 'key', apiKeyHeaderName: '' }, 'https://api/v33', { 'x-api-key': 'key', ...headers }],
    [{ apiKey: 'key', apiKeyHeaderName: 'x-key' }, 'https://api/v33', { 'x-key': 'key', ...headers }],
    [
      { deviceInformation },
      'https://api/v33',
      { ...headers, 'orv-b2c-device': 'tablet', 'orv-b2c-client': 'native_app', 'orv-b2c-os': 'ios' },
    ],
  ])('%j', (options, baseURL, expected) => {
    expect(setUp(options).factory.mock.calls).toEqual([[{ baseURL, headers: expected }]]);
  });

  it('cannot be created without a base URL', () => {
    expect(() => setUp({ apiBase: '' })).toThrow('Empty apiBase key when creating the SDK');
  });
});

it('adds its own headers to those of the request', async () => {
  const { api, sent } = setUp();
  const own = { 'orv-b2c-sdk-version': '1', 'x-none': null, 'x-own': 'yes' };
  await lastValueFrom(api.request$({ ...get, headers: own }));
  await lastValueFrom(
    api.request$(get, { authRequestId: 'id', userId: '7', userType: 'guest', debugId: 'debug' }),
  );
  await lastValueFrom(
    api.request$({ ...get, headers: { 'orv-b2c-requestId': 'own' } }, { authRequestId: 'id' }),
  );

  const ofPipeline = sent.map(({ headers }) =>
    Object.fromEntries(Object.entries(headers).filter(([name]) => /^(orv|x)-/.test(name))),
  );
  expect(ofPipeline).toEqual([
    {
      'orv-b2c-requestId': expect.stringMatching(/^sdk-[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/),
      'orv-b2c-sdk-version': '33.0.0',
      'x-own': 'yes',
    },
    {
      'orv-b2c-requestId': 'id',
      'orv-b2c-sdk-version': '33.0.0',
      'orv-b2c-debugId': 'debug',
      'orv-b2c-sdk-user-id-for-debugging': '7',
      'orv-b2c-sdk-user-type-for-debugging': 'guest',
    },
    { 'orv-b2c-requestId': 'own', 'orv-b2c-sdk-version': '33.0.0' },
  ]);
});

it.each([
  { name: 'LogServiceUnavailableError', disableRetry: undefined, attempts: 3 },
  { name: 'LogServiceUnavailableError', disableRetry: true, attempts: 1 },
  { name: 'TooManyRequestsError', disableRetry: undefined, attempts: 1 },
])(
  'sends $attempts times what ends in $name when disableRetry is $disableRetry',
  async ({ name, attempts, disableRetry }) => {
    jest.useFakeTimers();
    const { api, sent } = setUp({ respond: failing(name, 503) });
    api.setRequestLogging(false);
    const fail = jest.fn();
    api.request$({ ...get, disableRetry }).subscribe({ error: fail });

    await jest.advanceTimersByTimeAsync(999);
    expect(sent).toHaveLength(1);
    await jest.advanceTimersByTimeAsync(3100);
    expect(sent).toHaveLength(attempts);
    expect(fail).toHaveBeenCalledTimes(1);
    const requestId = sent[0]?.headers['orv-b2c-requestId'];
    expect(sent.every(({ headers }) => headers['orv-b2c-requestId'] === requestId)).toBe(true);
    expect(logger.warn.mock.calls).toEqual(Array(attempts - 1).fill(['Retrying request', { requestId }]));
    expect(logger.debug).not.toHaveBeenCalled();
  },
);

it('logs each request and response, and nothing secret of them', async () => {
  const secret = 'hunter2-hunter2-hunter2';
  const { api, sent } = setUp({
    respond: () => ({
      data: { userId: '7', token: secret, krypto: secret },
      headers: { 'x-lb-token': secret },
    }),
  });
  const url = `/user/challengeResponse/${secret}`;
  const email = 'ann.lee.of.columbus@example.com';
  const guest = { email, logonId: email, lastName: 'Featherstonehaugh' };
  const data = { orderId: '1', password: secret, accessKey: secret, ...guest, card: [{ cvcNumber: secret }] };
  const headers = { Authorization: `Bearer ${secret}` };
  await lastValueFrom(
    api.request$({ method: 'POST', url, data, headers }, { authRequestId: loginRequestId }),
  );

  expect(sent[0]).toMatchObject({
    url,
    data,
    headers: { ...headers, 'orv-b2c-requestId': loginRequestId },
  });
  const masked = '/user/challengeResponse/<redacted>';
  expect(logger.debug.mock.calls).toEqual([
    [
      `Client Request url: ${masked} - method: POST `,
      {
        requestId: '<redacted>',
        method: 'POST',
        url: masked,
        headers: {
          Authorization: 'Bear...ter2',
          'orv-b2c-requestId': '<redacted>',
          'orv-b2c-sdk-version': '33.0.0',
        },
        data: {
          orderId: '1',
          password: '<redacted>',
          accessKey: 'hun...er2',
          email: '<redacted>',
          logonId: '<redacted>',
          lastName: '<redacted>',
          card: [{ cvcNumber: 'hun...er2' }],
        },
      },
    ],
    [
      'Client Response',
      {
        requestId: '<redacted>',
        method: 'POST',
        baseURL: 'https://api/v33',
        url: masked,
        status: 200,
        statusText: '',
        headers: { 'x-lb-token': 'hun...er2' },
        data: { userId: '7', token: 'hun...er2', krypto: 'hun...er2' },
      },
    ],
  ]);
});

it('reports the outcome of each call to its subscribers', async () => {
  const responders: Responder[] = [() => ({}), failing('NotFoundError', 404), () => new Promise(() => {})];
  const { api } = setUp({ respond: (request) => responders.shift()?.(request) ?? {} });
  const responses: unknown[] = [];
  const errors: unknown[] = [];
  api.response$.subscribe((response) => responses.push(response));
  api.error$.subscribe((error) => errors.push(error));

  await lastValueFrom(api.request$(get));
  await expect(lastValueFrom(api.requestSafe$(get))).rejects.toBeInstanceOf(NotFoundError);
  api.request$(get).subscribe().unsubscribe();
  await new Promise(setImmediate);

  const time = expect.any(Number);
  expect(responses).toEqual([
    expect.objectContaining({ status: 200, data: {}, timestampReceived: time }),
    expect.objectContaining({ status: 404, timestampReceived: time }),
    { timestampReceived: time },
  ]);
  expect(errors).toEqual([{ url: '/products', method: 'get', status: 404, timestamp: time }]);
});

describe('without a response', () => {
  const noResponse = () => {
    throw new Error('cut off');
  };
  it.each([
    {
      known: false,
      fresh: of({ isInternetReachable: true }),
      expected: 'NetworkUnreachableError',
      questions: 0,
    },
    {
      known: undefined,
      fresh: of({ isInternetReachable: false }),
      expected: 'NetworkUnreachableError',
      questions: 1,
    },
    {
      known: true,
      fresh: of({ isInternetReachable: undefined }),
      expected: 'UnknownResponseError',
      questions: 1,
    },
    { known: true, fresh: throwError(() => 'no module'), expected: 'UnknownResponseError', questions: 1 },
  ])('fails with $expected when reachability was $known', async ({ known, fresh, expected, questions }) => {
    const { api, networkState, source } = setUp({ respond: noResponse, network: fresh });
    networkState.updateCurrentNetworkState({ isInternetReachable: known });
    const login = { method: 'POST', url: '/auth', data: { password: 'hunter2' } } as const;
    const error = await lastValueFrom(api.requestSafe$(login, { authRequestId: loginRequestId })).catch(
      (failure: Error) => failure,
    );
    expect(error).toMatchObject({ name: expected });
    const described = inspect(error, { depth: null, showHidden: true });
    for (const secret of ['hunter2', loginRequestId]) expect(described).not.toContain(secret);
    expect(source.fetch).toHaveBeenCalledTimes(questions);
  });
});

it('lets a hook wrap every request', async () => {
  const { api, sent } = setUp({
    respond: failing('Whatever'),
    hooks: { aroundRequest: (request, next) => next({ ...request, url: `${request.url}?hooked` }) },
  });
  await expect(lastValueFrom(api.requestSafe$(get))).rejects.toBeInstanceOf(BadCommunicationError);
  expect(sent.map(({ url }) => url)).toEqual(['/products?hooked']);
});
