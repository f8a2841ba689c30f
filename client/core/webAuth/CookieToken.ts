import { COOKIE_TOKEN_SCHEMA } from '../../contract/customer/cookieToken';
import { decodeBase64, encodeBase64 } from '../util/base64';
import { type Cookie, CookieJar } from './CookieJar';

const TOKEN_TYPE = 'wcs-cookies';
const PERSISTENT_COOKIE = 'WC_PERSISTENT';
/** The rest of a login cookie's name is the user's id. */
const LOGIN_COOKIE = /^WC_(AUTHENTICATION|USERACTIVITY)_(.+)/;
/** The commerce server's id for every visitor without an account, not even a guest's. */
const GENERIC_USER_ID = '-1002';

/** The cookies that pass between browser and API, by name or pattern. */
export const proxiedCookies: readonly (string | RegExp)[] = [
  'ORV_PRICEZONE_ID',
  PERSISTENT_COOKIE,
  'WC_SESSION_ESTABLISHED',
  'WC_ACTIVEPOINTER',
  LOGIN_COOKIE,
  'WC_GENERIC_ACTIVITYDATA',
];

/** Packs cookies into a bearer token. */
export function cookiesAsToken(jar: CookieJar): string {
  return encodeBase64(JSON.stringify({ tokenType: TOKEN_TYPE, cookies: jar.toArrayOfObjects() }));
}

/** Unpacks a bearer token. Throws when it is not a cookie token. */
export function tokenAsCookies(token: string): CookieJar {
  return CookieJar.fromArrayOfObjects(COOKIE_TOKEN_SCHEMA.parse(JSON.parse(decodeBase64(token))).cookies);
}

export function hasAuthenticationTokens(
  jar: CookieJar,
  { matchGeneric }: { matchGeneric: boolean },
): boolean {
  return jar.find((cookie) => isAuthenticationCookie(cookie, { matchGeneric })) !== undefined;
}

export function hasPersistedCookie(jar: CookieJar): boolean {
  return jar.get(PERSISTENT_COOKIE) !== undefined;
}

/** Returns the user id in the first login cookie, unverified. */
export function getUserIdUnsafe(jar: CookieJar): string | undefined {
  const first = jar.find((cookie) => isAuthenticationCookie(cookie, { matchGeneric: true }));
  return first && userIdFromCookie(first, { matchGeneric: false });
}

/** Returns the id of the remembered user. Throws when the cookie is not percent-encoded. */
export function getPersistedUserId(jar: CookieJar): string | undefined {
  const fields = decodeURIComponent(jar.get(PERSISTENT_COOKIE)?.value ?? '').split(';');
  const userId = fields[1]?.split('_')[3]?.split(',')[0];
  return userId && userId !== GENERIC_USER_ID ? userId : undefined;
}

/** Replaces the login cookies with expired ones. */
export function clearAuthenticationCookies(
  jar: CookieJar,
  { clearPersistent }: { clearPersistent: boolean },
): CookieJar {
  return jar.map((cookie) =>
    isAuthenticationCookie(cookie, { matchGeneric: true }) ||
    (clearPersistent && cookie.name === PERSISTENT_COOKIE)
      ? CookieJar.expiredCookie(cookie.name)
      : cookie,
  );
}

export function isAuthenticationCookie(cookie: Cookie, options: { matchGeneric: boolean }): boolean {
  return userIdFromCookie(cookie, options) !== undefined;
}

/** Returns the user id in a login cookie; the generic user's only with `matchGeneric`. */
export function userIdFromCookie(
  { name }: Cookie,
  { matchGeneric }: { matchGeneric: boolean },
): string | undefined {
  const userId = LOGIN_COOKIE.exec(name)?.[2];
  return userId === GENERIC_USER_ID && !matchGeneric ? undefined : userId;
}
