import { defer, map, type Observable } from 'rxjs';
import type { HttpConfig } from '../contract/registry/http';
import type { AuthInterface, AuthRequestOptions } from '../core/identity/AuthInterface';

/**
 * Sends an authenticated request and emits the response body. The request is built on subscription, so that
 * an invalid path value fails the stream like any other error.
 */
export const requestBody = <Body>(
  auth: AuthInterface,
  describe: () => HttpConfig,
  options: AuthRequestOptions,
): Observable<Body> => defer(() => auth.request$<Body>(describe(), options)).pipe(map(({ data }) => data));
