import { ZodError } from 'zod';
import { encodeBase64 } from '../util/base64';
import { CookieJar } from './CookieJar';
import {
  clearAuthenticationCookies,
  cookiesAsToken,
  getPersistedUserId,
  getUserIdUnsafe,
  hasAuthenticationTokens,
  hasPersistedCookie,
  tokenAsCookies,
} from './CookieToken';

const jar = (header: string) => CookieJar.fromCookieHeader(header);

it('packs cookies into a text and back', () => {
  expect(atob(cookiesAsToken(new CookieJar()))).toBe('{"tokenType":"wcs-cookies","cookies":[]}');
  const cookies = new CookieJar([{ name: 'a', value: 'Zoë €', options: { Path: '/', Secure: true } }]);
  expect(tokenAsCookies(cookiesAsToken(cookies))).toEqual(cookies);
});

const cookie = { name: 'a', value: '1' };
it.each<[string, unknown, boolean]>([
  [
    'cookies without options',
    { tokenType: 'wcs-cookies', cookies: [cookie, { ...cookie, options: null }] },
    true,
  ],
  ['fields it does not know', { tokenType: 'wcs-cookies', cookies: [{ ...cookie, more: 1 }], more: 1 }, true],
  ['another type', { tokenType: 'other', cookies: [] }, false],
  ['no cookies', { tokenType: 'wcs-cookies' }, false],
  ['a value that is no text', { tokenType: 'wcs-cookies', cookies: [{ name: 'a', value: 1 }] }, false],
  ['no record', null, false],
])('a token with %s', (_, content, isValid) => {
  const read = () => tokenAsCookies(encodeBase64(JSON.stringify(content)));
  if (isValid) expect(read().get('a')).toEqual({ ...cookie, options: {} });
  else expect(read).toThrow(ZodError);
});

it.each(['', '!', encodeBase64('no JSON')])('does not read %p', (token) => {
  expect(() => tokenAsCookies(token)).toThrow();
});

it.each<[string, string | undefined, boolean, boolean]>([
  ['WC_AUTHENTICATION_555=1;WC_USERACTIVITY_666=1', '555', true, true],
  ['WC_USERACTIVITY_-1002=1;WC_AUTHENTICATION_555=1', undefined, true, true],
  ['WC_USERACTIVITY_-1002=1', undefined, false, true],
  ['WC_AUTHENTICATION_=1;WC_PERSISTENT=1', undefined, false, false],
])('who is logged in by %s', (header, userId, hasUser, hasAnybody) => {
  expect(getUserIdUnsafe(jar(header))).toBe(userId);
  expect(hasAuthenticationTokens(jar(header), { matchGeneric: false })).toBe(hasUser);
  expect(hasAuthenticationTokens(jar(header), { matchGeneric: true })).toBe(hasAnybody);
});

it.each([
  ['X;A_B_C_12345,Y_Z', '12345'],
  ['X;A_B_C_-1002,Y_Z', undefined],
  ['X;A_B_C', undefined],
  ['X', undefined],
])('who is remembered by %s', (value, userId) => {
  expect(getPersistedUserId(jar(`WC_PERSISTENT=${encodeURIComponent(value)}`))).toBe(userId);
});

it('has no user without the cookie, and rejects a malformed one', () => {
  expect([getPersistedUserId(jar('a=1')), hasPersistedCookie(jar('a=1'))]).toEqual([undefined, false]);
  expect(hasPersistedCookie(jar('WC_PERSISTENT='))).toBe(true);
  expect(() => getPersistedUserId(jar('WC_PERSISTENT=%'))).toThrow(URIError);
});

it.each([
  [false, 'WC_AUTHENTICATION_555=DEL;ORV_PRICEZONE_ID=1;WC_PERSISTENT=1;WC_USERACTIVITY_-1002=DEL'],
  [true, 'WC_AUTHENTICATION_555=DEL;ORV_PRICEZONE_ID=1;WC_PERSISTENT=DEL;WC_USERACTIVITY_-1002=DEL'],
])('forgets the login, and the remembered user: %p', (clearPersistent, expected) => {
  const cookies = jar('WC_AUTHENTICATION_555=1;ORV_PRICEZONE_ID=1;WC_PERSISTENT=1;WC_USERACTIVITY_-1002=1');
  const cleared = clearAuthenticationCookies(cookies, { clearPersistent });
  expect(cleared.toCookieHeader()).toBe(expected);
  expect(cleared.get('WC_AUTHENTICATION_555')?.options).toEqual({ Expires: expect.stringContaining('1940') });
});
