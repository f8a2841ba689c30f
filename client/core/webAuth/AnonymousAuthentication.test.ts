import { firstValueFrom } from 'rxjs';
import { BadCommunicationError, NotFoundError } from '../../contract/errors/typedErrors';
import { scriptedApi } from '../http/scriptedApi';
import type { AuthRequestOptions } from '../identity/AuthInterface';
import { CookieJar } from './CookieJar';
import { cookiesAsToken, tokenAsCookies } from './CookieToken';
import { GenericAuthentication } from './GenericAuthentication';
import { NullAuthentication } from './NullAuthentication';

const get = { method: 'GET', url: '/products' } as const;
const forAll: AuthRequestOptions = { authentication: 'not-required' };
const serverError = { status: 500, data: { name: 'BadCommunicationError' } };

function setUpGeneric(respond?: Parameters<typeof scriptedApi>[0], stored?: string) {
  const { api, sent } = scriptedApi(respond);
  const storage = {
    load: async () => stored,
    store: jest.fn((token: string) => {
      stored = token;
    }),
  };
  return { auth: new GenericAuthentication(api, storage), sent, storage };
}
const setUpNull = (respond?: Parameters<typeof scriptedApi>[0]) => {
  const { api, sent } = scriptedApi(respond);
  return { auth: new NullAuthentication(api), sent };
};

describe.each([
  ['GenericAuthentication', setUpGeneric],
  ['NullAuthentication', setUpNull],
])('%s', (name, setUp) => {
  it('throws synchronously for a request that needs a user', () => {
    const { auth, sent } = setUp();
    for (const authentication of ['required', 'promote-to-guest', undefined] as const) {
      expect(() => auth.request$(get, { authentication })).toThrow(
        `Cannot call authenticated requests using ${name}`,
      );
    }
    expect(() => auth.loginRegisteredUser()).toThrow(`Cannot login when using ${name}`);
    expect(() => auth.createUserProfile()).toThrow(`Cannot create user when using ${name}`);
    expect([auth.isGenericUser(), auth.canReauthenticate(), sent.length]).toEqual([true, false, 0]);
  });

  it.each([
    ['GET', undefined, 3],
    ['GET', 0, 1],
    ['POST', undefined, 1],
  ] as const)(
    'sends a %s again after a server error (%p times)',
    async (method, retryRequestCount, times) => {
      const { auth, sent } = setUp(() => serverError);
      const response = auth.request({ ...get, method }, { ...forAll, retryRequestCount });
      await expect(response).rejects.toBeInstanceOf(BadCommunicationError);
      expect(sent).toHaveLength(times);
    },
  );

  it('sends a read again after a lost connection', async () => {
    jest.useFakeTimers();
    const { auth, sent } = setUp(() => {
      if (sent.length === 1) throw new Error('Connection reset');
      return {};
    });
    const response = auth.request(get, forAll);
    await jest.advanceTimersByTimeAsync(2000);
    expect(await response).toMatchObject({ status: 200 });
    jest.useRealTimers();
  });
});

it('goes out without a token, pricing state or not', async () => {
  const { auth, sent } = setUpNull();
  await firstValueFrom(
    auth.request$({ ...get, headers: { a: 'b' } }, { ...forAll, pricingState: 'required' }),
  );
  expect(sent[0]?.headers).toMatchObject({
    a: 'b',
    'x-auth-method': 'json-web-token',
    'orv-b2c-sdk-user-type-for-debugging': 'generic',
  });
  expect(() => setUpGeneric().auth.request$(get, { ...forAll, pricingState: 'required' })).toThrow(
    'Cannot call requests that require pricing state using GenericAuthentication',
  );
});

describe('the cookie token of a generic user', () => {
  const cookies = CookieJar.fromCookieHeader('ORV_PRICEZONE_ID=1;WC_AUTHENTICATION_5=1;WC_PERSISTENT=1');
  const headers = { 'x-set-authorization': `Bearer ${cookiesAsToken(cookies)}` };

  it.each([
    ['an answer', {}, undefined],
    ['a refusal', { status: 404, data: { name: 'NotFoundError' } }, NotFoundError],
  ])('is kept from %s, without the user, and sent from then on', async (_, respond, ErrorClass) => {
    const { auth, sent, storage } = setUpGeneric(() => ({ ...respond, headers }));
    for (const __ of [1, 2]) {
      const outcome = await auth.request(get, forAll).catch((error: unknown) => error);
      if (ErrorClass) expect(outcome).toBeInstanceOf(ErrorClass);
    }
    const stored = storage.store.mock.calls[0]?.[0] ?? '';
    expect(tokenAsCookies(stored).toCookieHeader()).toBe(
      'ORV_PRICEZONE_ID=1;WC_AUTHENTICATION_5=DEL;WC_PERSISTENT=DEL',
    );
    expect(sent.map((request) => request.headers.authorization)).toEqual([undefined, `Bearer ${stored}`]);
    expect(sent[0]?.headers['x-auth-method']).toBe('cookie-token');
  });

  it.each([
    ['token', 'Received invalid authorization header from server'],
    ['Bearer e30=', 'tokenType'],
  ])('fails the request when it is %p', async (value, message) => {
    const { auth, storage } = setUpGeneric(() => ({ headers: { 'x-set-authorization': value } }), 'stored');
    await expect(auth.request(get, forAll)).rejects.toThrow(message);
    expect(storage.store).not.toHaveBeenCalled();
  });
});
