import { defer, isObservable, map, type Observable, of, Subject, throwError } from 'rxjs';
import type { HttpConfig, HttpResponse } from '../contract/registry/http';
import type { AuthRequestOptions } from '../core/identity/AuthInterface';

/**
 * A fake `AuthInterface` for tests. The script, which may be changed at any time, maps a call such as "GET
 * /stores" to a response body, an error to fail with, a stream of the body (which may be delayed), or a
 * function of the request that returns one of these.
 */
export function scriptedAuth(script: Record<string, unknown> = {}) {
  /** What was sent, in order. */
  const requests: (HttpConfig & { options: AuthRequestOptions })[] = [];
  return {
    script,
    requests,
    /** What was sent, as "GET /stores". */
    calls: () => requests.map(toCall),
    events$: new Subject<string>(),
    request$: <Data>(request: HttpConfig, options: AuthRequestOptions): Observable<HttpResponse<Data>> =>
      defer(() => {
        requests.push({ ...request, options });
        const call = toCall(request);
        if (!(call in script)) throw new Error(`The script has no response for ${call}`);
        const entry = script[call];
        const response = typeof entry === 'function' ? entry(request) : entry;
        if (isFailure(response)) return throwError(() => response);
        return (isObservable(response) ? response : of(response)).pipe(
          map((data) => ({ data, status: 200, statusText: '', headers: {}, config: request })),
        );
      }),
  };
}

/** The client's own errors don't extend `Error`, but they have a stack. */
const isFailure = (response: unknown) =>
  typeof response === 'object' && response !== null && 'stack' in response;

const toCall = ({ method, url }: HttpConfig) => `${method} ${url}`;
