import { firstValueFrom, lastValueFrom } from 'rxjs';
import { HttpError } from '../../contract/errors/HttpError';
import type { HttpConfig } from '../../contract/registry/http';
import type { HttpClient, HttpClientFactory } from './HttpClient';

// How every transport has to behave, against the server of transportServer.ts. Plain functions that throw, so that the
// same cases run in a browser as well.

interface TransportUnderTest {
  create: HttpClientFactory;
  /** Where the server listens. */
  url: string;
  /** The fetch-based transports report some responses differently. */
  isFetch: boolean;
}

interface TransportCase {
  name: string;
  run(transport: TransportUnderTest): Promise<void>;
}

const id = 'sdk-1';
const secret = 'hunter2';

/** Defines a case from a request and its expected outcome. */
function responseCase(
  name: string,
  request: HttpConfig,
  expected: object,
  byFetch = expected,
): TransportCase {
  return {
    name,
    run: async ({ create, url, isFetch }) => {
      const http = create({ baseURL: url, headers: {} });
      const headers = { 'orv-b2c-requestId': id };
      expectSame(await outcome(http, { method: 'GET', headers, ...request }), isFetch ? byFetch : expected);
    },
  };
}

const noJson = (message: string) => ({ error: 'InvalidResponseFormatError', message });
const refusal = (status: number, data: unknown, name: string, message: string) => ({
  error: 'HTTPError',
  response: { status, data },
  metadata: { requestId: id, name, message },
});

export const transportCases: TransportCase[] = [
  responseCase(
    'gives the JSON of a success',
    { url: '/', expectJson: true },
    { status: 200, data: { isHere: true } },
  ),
  responseCase(
    'gives what came when no JSON is expected',
    { url: '/' },
    { status: 200, data: { isHere: true } },
    { status: 200, data: '{"isHere":true}' },
  ),
  responseCase(
    'sends nothing to another host, whatever the path looks like',
    { url: '//other.invalid/', expectJson: true },
    { status: 200, data: { isHere: true } },
  ),
  responseCase('gives a text when no JSON is expected', { url: '/text' }, { status: 200, data: 'It works' }),
  responseCase(
    'gives an empty answer as an empty text',
    { method: 'DELETE', url: '/empty' },
    { status: 204, data: '' },
  ),
  responseCase(
    'refuses a text where JSON is expected',
    { url: '/text', expectJson: true },
    noJson('The response contains string data and not JSON.'),
    noJson('The response could not be parsed as JSON'),
  ),
  responseCase(
    'refuses an empty answer where JSON is expected',
    { url: '/empty', expectJson: true },
    noJson('The response contains string data and not JSON.'),
    noJson('The response could not be parsed as JSON'),
  ),
  responseCase(
    'reports a refusal by what its body says',
    { url: '/refusal' },
    refusal(404, { name: 'NotFoundError', message: 'No such thing' }, 'NotFoundError', 'No such thing'),
  ),
  responseCase(
    'reports an error page',
    { url: '/page' },
    refusal(502, '<h1>Bad gateway</h1>', 'AxiosError', 'Request failed with status code 502'),
    refusal(
      502,
      { name: 'BadCommunicationError' },
      'BadCommunicationError',
      'Error occured during an api call.',
    ),
  ),
  responseCase(
    'keeps a secret request id out of the error',
    { url: '/refusal', hasSecretId: true },
    {
      ...refusal(404, { name: 'NotFoundError', message: 'No such thing' }, '', ''),
      metadata: { requestId: '<redacted>', name: 'NotFoundError', message: 'No such thing' },
    },
  ),
  responseCase(
    'waits for a slow answer',
    { url: '/slow' },
    { status: 200, data: { isLate: true } },
    { status: 200, data: '{"isLate":true}' },
  ),
  ...['/cut', '/hangUp'].map((url) => ({
    name: `reports a broken connection as a failure without a response (${url})`,
    run: async ({ create, url: baseURL }: TransportUnderTest) => {
      const result = await outcome(create({ baseURL, headers: {} }), {
        method: 'GET',
        url,
        expectJson: true,
      });
      expectSame([result.error, result.response], ['HTTPError', undefined]);
    },
  })),
  {
    name: 'reports a call that exceeds its time limit as a failure without a response',
    run: async ({ create, url: baseURL }) => {
      const result = await outcome(create({ baseURL, headers: {} }), {
        method: 'GET',
        url: '/hang',
        timeLimit: 10,
      });
      expectSame([result.error, result.response], ['HTTPError', undefined]);
    },
  },
  {
    name: 'reads a large answer whole',
    run: async ({ create, url }) => {
      const http = create({ baseURL: url, headers: {} });
      const { data } = await lastValueFrom(
        http.request<{ productId: string }[]>({ method: 'GET', url: '/large', expectJson: true }),
      );
      expectSame([data.length, data.at(-1)?.productId], [100_000, 'Bremsscheibe für vorn']);
    },
  },
  {
    name: 'sends query, headers and body',
    run: async ({ create, url }) => {
      const http = create({ baseURL: `${url}/`, headers: { 'x-kept': 'default', 'x-replaced': 'default' } });
      const { data } = await lastValueFrom(
        http.request<{ method: string; search: string; body: string; headers: Record<string, string> }>({
          method: 'PUT',
          url: '/echo',
          params: {
            ids: ['3', '5'],
            sku: "a,b (c)'",
            none: null,
            absent: undefined,
            at: { on: new Date(0), list: [] },
          },
          headers: { 'X-Replaced': 'own', 'x-absent': null },
          data: { quantity: 2 },
          expectJson: true,
        }),
      );
      expectSame(
        [data.method, data.search, data.body],
        [
          'PUT',
          '?ids%5B0%5D=3&ids%5B1%5D=5&sku=a%2Cb%20%28c%29%27&none=&at%5Bon%5D=1970-01-01T00%3A00%3A00.000Z',
          '{"quantity":2}',
        ],
      );
      const names = ['x-kept', 'x-replaced', 'x-absent', 'content-type'];
      expectSame(
        names.map((name) => data.headers[name]),
        ['default', 'own', undefined, 'application/json'],
      );
    },
  },
  {
    name: 'ends the call when its consumer leaves, and only then',
    run: async ({ create, url }) => {
      const http = create({ baseURL: url, headers: {} });
      const failures: unknown[] = [];
      const delivered: unknown[] = [];
      http.applyResponseInterceptor({
        onRejected: (failure) => {
          failures.push(failure);
          return Promise.reject(failure);
        },
      });
      await firstValueFrom(http.request({ method: 'GET', url: '/' }));
      expectSame(failures, []);

      const visitor = Math.random().toString();
      const deliver = (value: unknown) => delivered.push(value);
      const call = http
        .request({ method: 'GET', url: '/hang', params: { visitor } })
        .subscribe({ next: deliver, error: deliver });
      await http.request({ method: 'GET', url: '/slow' }).forEach(() => {
        call.unsubscribe();
      });
      const departed = http.request<string[]>({ method: 'GET', url: '/departed', expectJson: true });
      for (let tries = 0; !(await lastValueFrom(departed)).data.includes(visitor); tries++) {
        if (tries > 200) throw new Error('The server still holds the connection.');
      }
      expectSame([failures.length, (failures[0] as HttpError).response, delivered], [1, undefined, []]);
    },
  },
  {
    name: 'lets interceptors change requests, responses and failures, in their order',
    run: async ({ create, url }) => {
      const http = create({ baseURL: url, headers: {} });
      http.applyRequestInterceptor({
        onFulfilled: (request) => ({ ...request, headers: { ...request.headers, 'x-added': 'yes' } }),
      });
      http.applyResponseInterceptor({
        onFulfilled: (response) => ({ ...response, statusText: 'first' }),
        onRejected: async (failure) => {
          throw (failure as HttpError).response?.status;
        },
      });
      http.applyResponseInterceptor({ onFulfilled: () => undefined });
      http.applyResponseInterceptor({
        onFulfilled: (response) => ({ ...response, statusText: `${response.statusText}, last` }),
        onRejected: async (failure) => ({
          data: failure,
          status: 200,
          statusText: 'cured',
          headers: {},
          config: { method: 'GET' },
        }),
      });
      const { data, statusText } = await lastValueFrom(
        http.request<{ headers: Record<string, string>; body: string }>({
          method: 'POST',
          url: '/echo',
          data: { quantity: 2 },
          expectJson: true,
        }),
      );
      expectSame(
        [data.headers['x-added'], data.headers['content-type'], data.body, statusText],
        ['yes', 'application/json', '{"quantity":2}', 'first, last'],
      );
      expectSame(await outcome(http, { method: 'GET', url: '/refusal' }), { status: 200, data: 404 });
    },
  },
  {
    name: 'keeps the secrets of a request out of its failure',
    run: async ({ create, url }) => {
      const http = create({ baseURL: url, headers: { 'x-api-key': secret } });
      for (const path of ['/refusal', '/page', '/cut', '/hangUp', `/user/challengeResponse/${secret}`]) {
        const request = http.request({
          method: 'POST',
          url: path,
          headers: { authorization: `Bearer ${secret}` },
          params: { resetKey: secret },
          data: { password: secret, cardInfo: { cardNumber: secret } },
        });
        const failure = await lastValueFrom(request).catch((error: unknown) => error);
        if (!(failure instanceof HttpError)) throw new Error(`No failure of ${path}`);
        if (holds(failure, secret)) throw new Error(`The failure of ${path} leaks a secret.`);
      }
    },
  },
];

/** Reduces an outcome to the fields that the cases compare. */
async function outcome(http: HttpClient, request: HttpConfig): Promise<Record<string, unknown>> {
  try {
    const { status, data } = await lastValueFrom(http.request(request));
    return { status, data };
  } catch (error) {
    if (!(error instanceof HttpError)) {
      const { name, message } = error as Error;
      return { error: name, message };
    }
    const { response, metadata } = error;
    return {
      error: error.name,
      response: response && { status: response.status, data: response.data },
      metadata,
    };
  }
}

function expectSame(actual: unknown, expected: unknown): void {
  const [found, wanted] = [actual, expected].map((value) => JSON.stringify(value));
  if (found !== wanted) throw new Error(`Expected ${wanted}, but found ${found}.`);
}

/** Searches a value deeply for a string, including non-enumerable fields. */
function holds(value: unknown, text: string, seen = new Set<unknown>()): boolean {
  if (typeof value === 'string') return value.includes(text);
  if (typeof value !== 'object' || value === null || seen.has(value)) return false;
  seen.add(value);
  return Reflect.ownKeys(value).some((key) => holds(Reflect.get(value, key), text, seen));
}
