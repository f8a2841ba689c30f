import { defer, map, type Observable } from 'rxjs';
import type { HttpConfig } from '../contract/registry/http';
import type { AuthInterface, AuthRequestOptions } from '../core/identity/AuthInterface';

/**
 * Sends a request through the authentication and gives the answer's body. The request is described when the stream is
 * subscribed to, so that a path value that is refused fails the call like any other failure.
 */
export const requestBody = <Body>(
  auth: AuthInterface,
  describe: () => HttpConfig,
  options: AuthRequestOptions,
): Observable<Body> => defer(() => auth.request$<Body>(describe(), options)).pipe(map(({ data }) => data));
