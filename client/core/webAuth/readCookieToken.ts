import type { HttpResponse } from '../../contract/registry/http';
import { CookieJar } from './CookieJar';
import { tokenAsCookies } from './CookieToken';

/** The cookies that a response sets, or nothing when it says nothing of them. Throws when they can't be read. */
export function readCookieToken({ headers }: HttpResponse): CookieJar | undefined {
  const authorization = headers['x-set-authorization'];
  if (!authorization) return undefined;
  // On its way an empty token loses the blank before it.
  if (authorization !== 'Bearer' && !authorization.startsWith('Bearer ')) {
    throw new Error('Received invalid authorization header from server');
  }
  const token = authorization.slice('Bearer '.length);
  return token ? tokenAsCookies(token) : new CookieJar();
}
