import type { HttpResponse } from '../../contract/registry/http';
import { CookieJar } from './CookieJar';
import { tokenAsCookies } from './CookieToken';

/**
 * Returns the cookies that a response sets, or undefined if it has no token. Throws when they can't be
 * parsed.
 */
export function readCookieToken({ headers }: HttpResponse): CookieJar | undefined {
  const authorization = headers['x-set-authorization'];
  if (!authorization) return undefined;
  // An empty token loses the space before it in transit.
  if (authorization !== 'Bearer' && !authorization.startsWith('Bearer ')) {
    throw new Error('Received invalid authorization header from server');
  }
  const token = authorization.slice('Bearer '.length);
  return token ? tokenAsCookies(token) : new CookieJar();
}
