import { firstValueFrom } from 'rxjs';
import {
  AuthenticationError,
  GenericUserNotAllowedError,
  LogonIdAlreadyExistsError,
  PartialAuthenticationNotAllowed,
} from '../../contract/errors/typedErrors';
import { scriptedApi } from '../http/scriptedApi';
import type { ScriptedRequest } from '../http/scriptedTransport';
import { encodeBase64 } from '../util/base64';
import { CookieAuthentication } from './CookieAuthentication';
import { CookieJar } from './CookieJar';
import { CookieSynchronizer, type CookieSynchronizerOptions } from './CookieSynchronizer';
import { cookiesAsToken, tokenAsCookies } from './CookieToken';

/** Keeps cookies as a browser does. */
class BrowserDocument {
  readonly written: string[] = [];
  private readonly cookies = new Map<string, string>();

  constructor(cookies = '') {
    for (const { name, value } of CookieJar.fromCookieHeader(cookies).toArrayOfObjects())
      this.cookies.set(name, value);
  }

  get cookie(): string {
    return Array.from(this.cookies, (cookie) => cookie.join('=')).join('; ');
  }

  set cookie(text: string) {
    this.written.push(text);
    const cookie = CookieJar.cookieFromString(text);
    if (!cookie) return;
    if (Date.parse(cookie.options.Expires ?? '') < Date.now()) this.cookies.delete(cookie.name);
    else this.cookies.set(cookie.name, cookie.value);
  }
}

const remembered = `WC_PERSISTENT=${encodeURIComponent('X;A_B_C_7,Y')}`;
const loggedIn = 'WC_AUTHENTICATION_7=1';
const get = { method: 'GET', url: '/products' } as const;
const refusal = (name: string) => ({ status: 403, data: { name } });
const setCookies = (cookies: string) => ({
  'x-set-authorization': `Bearer ${cookiesAsToken(CookieJar.fromCookieHeader(cookies))}`,
});

/** Creates a server that accepts every login, and a strategy for a browser with these cookies. */
function setUp(cookies = '', respond: (request: ScriptedRequest) => object | undefined = () => undefined) {
  const document = new BrowserDocument(cookies);
  const { api, sent } = scriptedApi((request) => {
    const special = respond(request);
    if (special) return special;
    const { mode } = (request.data ?? {}) as { mode?: string };
    const userId = mode === 'guest' ? 'guest' : '7';
    switch (request.url) {
      case '/auth':
        return { data: { userId }, headers: setCookies(`WC_AUTHENTICATION_${userId}=1`) };
      case '/user/pricingState': {
        const payload = encodeBase64(JSON.stringify({ userId: 'guest', expiresAt: Date.now() / 1000 + 60 }));
        return { data: { status: 'updated', token: `e30.${payload}.signature` } };
      }
      case '/user':
        return { data: { userId, type: 'registered' }, headers: setCookies(`WC_AUTHENTICATION_${userId}=1`) };
      default:
        return {};
    }
  });
  const stored = new Map<string, string>();
  const storage = {
    getDebugId: () => stored.get('debugId'),
    setDebugId: (id: string) => void stored.set('debugId', id),
    getPricingStateToken: () => stored.get('pricing'),
    setPricingStateToken: (token: string) => void stored.set('pricing', token),
  };
  const onPromotedToGuest = jest.fn(async () => {});
  const synchronizer = new CookieSynchronizer(document, {});
  const auth = new CookieAuthentication(api, synchronizer, storage, { hooks: { onPromotedToGuest } });
  const cookiesSent = () =>
    sent.map(({ headers }) =>
      tokenAsCookies(String(headers.authorization).slice('Bearer '.length)).toCookieHeader(),
    );
  return { auth, document, sent, cookiesSent, onPromotedToGuest, urls: () => sent.map(({ url }) => url) };
}

it('gives generic users one guest account for all requests that need it', async () => {
  const { auth, sent, urls, cookiesSent, onPromotedToGuest } = setUp();
  onPromotedToGuest.mockImplementation(async () => expect(urls()).toEqual(['/auth']));
  const request = () => firstValueFrom(auth.request$(get, { authentication: 'promote-to-guest' }));
  await request();
  expect(sent[0]?.data).toEqual({ mode: 'guest', rememberMe: false });
  expect(urls()).toEqual(['/auth', '/user/pricingState', '/products']);
  expect(cookiesSent()).toEqual(['', 'WC_AUTHENTICATION_guest=1', 'WC_AUTHENTICATION_guest=1']);
  expect(sent[2]?.headers).toMatchObject({
    'x-auth-method': 'cookie-token',
    'x-pricing-token': expect.stringContaining('e30.'),
    'orv-b2c-sdk-user-id-for-debugging': 'guest',
    'orv-b2c-sdk-user-type-for-debugging': 'guest-or-registered',
  });

  const other = setUp();
  const both = [1, 2].map(() =>
    firstValueFrom(other.auth.request$(get, { authentication: 'promote-to-guest' })),
  );
  await Promise.all(both);
  expect(other.urls().filter((url) => url === '/auth')).toHaveLength(1);
  expect(other.onPromotedToGuest).toHaveBeenCalledTimes(1);
});

it('carries the session of the load balancer beside the other cookies', async () => {
  const responses = [
    { 'x-lb-token': 'second', ...setCookies('ORV_PRICEZONE_ID=2;foreign=1') },
    {},
    { 'x-set-authorization': 'Bearer ' },
  ];
  const { auth, sent, document, cookiesSent } = setUp(
    'JSESSIONID=first; ORV_PRICEZONE_ID=1; other=1',
    () => ({ headers: responses.shift() }),
  );
  for (const _ of [1, 2, 3]) await firstValueFrom(auth.request$(get, { authentication: 'not-required' }));
  expect(sent.map(({ headers }) => headers['x-lb-token'])).toEqual(['first', 'second', 'second']);
  expect(cookiesSent()).toEqual(['ORV_PRICEZONE_ID=1', 'ORV_PRICEZONE_ID=2', 'ORV_PRICEZONE_ID=2']);
  expect(document.written).toEqual(['ORV_PRICEZONE_ID=2', 'JSESSIONID=second']);
});

it('fails a request whose response lacks the expected cookie token', async () => {
  const { auth, document } = setUp('', () => ({ headers: { 'x-set-authorization': 'token' } }));
  const response = firstValueFrom(auth.request$(get, { authentication: 'not-required' }));
  await expect(response).rejects.toThrow('Received invalid authorization header from server');
  expect(document.written).toEqual([]);
});

it('rejects locally what a generic user may not do', async () => {
  const { auth, sent } = setUp();
  const response = firstValueFrom(auth.request$(get, { authentication: 'required' }));
  await expect(response).rejects.toMatchObject({
    name: 'GenericUserNotAllowedError',
    data: { url: '/products' },
  });
  expect(sent).toEqual([]);
});

describe('a rejection by the server', () => {
  it.each([
    [
      'first the login is dropped, then the remembered user',
      'AuthenticationError',
      `${loggedIn}; ${remembered}`,
      [`${loggedIn};${remembered}`, remembered, ''],
      AuthenticationError,
    ],
    [
      'a remembered user is dropped at the second time',
      'GenericUserNotAllowedError',
      remembered,
      [remembered, remembered, ''],
      GenericUserNotAllowedError,
    ],
    [
      'a generic user has nothing to drop',
      'GenericUserNotAllowedError',
      '',
      [''],
      GenericUserNotAllowedError,
    ],
    [
      'a remembered user has to log in',
      'PartialAuthenticationNotAllowed',
      remembered,
      [remembered],
      PartialAuthenticationNotAllowed,
    ],
  ])('%s', async (_, name, cookies, expected, ErrorClass) => {
    const { auth, cookiesSent } = setUp(cookies, () => refusal(name));
    const response = firstValueFrom(auth.request$(get, { authentication: 'not-required' }));
    await expect(response).rejects.toBeInstanceOf(ErrorClass);
    expect(cookiesSent()).toEqual(expected);
  });

  it('may set cookies too', async () => {
    const { auth, document } = setUp('', () => ({
      ...refusal('NotFoundError'),
      headers: setCookies('ORV_PRICEZONE_ID=2'),
    }));
    const response = firstValueFrom(auth.request$(get, { authentication: 'not-required' }));
    await expect(response).rejects.toMatchObject({ name: 'NotFoundError' });
    expect(document.cookie).toBe('ORV_PRICEZONE_ID=2');
  });
});

it.each([
  ['', true, false, undefined],
  ['WC_AUTHENTICATION_-1002=1', true, false, undefined],
  [remembered, false, true, '7'],
  [`${loggedIn}; ${remembered}`, false, false, '7'],
])('derives the state of a user from %p', async (cookies, isGeneric, isRemembered, userId) => {
  const { auth, sent } = setUp(cookies);
  expect([auth.isGenericUser(), auth.isRememberedUser()]).toEqual([isGeneric, isRemembered]);
  await firstValueFrom(auth.request$(get, { authentication: 'not-required' }));
  expect(sent[0]?.headers['orv-b2c-sdk-user-id-for-debugging']).toBe(userId);
});

it('logs in and out', async () => {
  const { auth, sent, document, cookiesSent } = setUp(remembered);
  expect(() => auth.loginRegisteredUser({ email: 'a', password: '' })).toThrow(
    'Values of email and password should be non-empty',
  );
  const credentials = { email: 'Ada@Shop.Example', password: 'Secret' };
  const { profile } = await firstValueFrom(auth.loginRegisteredUser(credentials, { rememberMe: true }));
  expect(profile).toEqual({ userId: '7', type: 'registered', email: 'ada@shop.example' });
  expect(sent[0]?.data).toEqual({
    mode: 'user',
    logonId: 'ada@shop.example',
    logonPassword: 'Secret',
    rememberMe: true,
  });

  const events: string[] = [];
  auth.events$.subscribe((event) => events.push(event));
  expect((await firstValueFrom(auth.logout())).status).toBe(200);
  expect([events, document.cookie, cookiesSent().at(-1)]).toEqual([['logout'], '', '']);
});

describe('a remembered user who creates an account', () => {
  const data = { logonId: 'ada@shop.example', logonPassword: 'Secret', city: '', state: 'OH' };
  const create = (auth: CookieAuthentication) =>
    firstValueFrom(auth.createUserProfile(data as Parameters<typeof auth.createUserProfile>[0]));

  it('is forgotten for the new one', async () => {
    const { auth, sent, document } = setUp(remembered);
    expect((await create(auth)).profile.userId).toBe('7');
    expect(sent[0]?.data).toEqual({
      logonId: 'ada@shop.example',
      logonPassword: 'Secret',
      state: 'OH',
      rememberMe: false,
    });
    expect(document.cookie).toBe(loggedIn);
  });

  it('stays remembered when the e-mail is taken', async () => {
    const { auth, document, cookiesSent } = setUp(remembered, () => refusal('LogonIdAlreadyExistsError'));
    await expect(create(auth)).rejects.toBeInstanceOf(LogonIdAlreadyExistsError);
    expect([document.cookie, cookiesSent()]).toEqual([remembered, ['']]);
  });
});

it.each<[CookieSynchronizerOptions, string]>([
  [{}, 'WC_ACTIVEPOINTER=1;Domain=api;Secure=true'],
  [{ cookieDomain: 'shop', cookiePath: '/', clearSecureFlag: true }, 'WC_ACTIVEPOINTER=1;Domain=api;Path=/'],
  [{ cookieDomain: 'shop', changeDomainToCurrentOrigin: true }, 'WC_ACTIVEPOINTER=1;Domain=shop;Secure=true'],
  [{ changeDomainToCurrentOrigin: true }, 'WC_ACTIVEPOINTER=1;Secure=true'],
])('writes cookies with the options %j', (options, expected) => {
  const document = new BrowserDocument();
  const cookies = CookieJar.fromSetCookieHeaders(['WC_ACTIVEPOINTER=1;Domain=api;Secure=true', 'foreign=1']);
  new CookieSynchronizer(document, options).applyUpdatedCookies(cookies);
  expect(document.written).toEqual([expected]);
});
