import { defer, isObservable, map, type Observable, of, Subject, throwError } from 'rxjs';
import type { HttpConfig, HttpResponse } from '../contract/registry/http';
import type { AuthRequestOptions } from '../core/identity/AuthInterface';

/**
 * An `AuthInterface` for tests that answers requests itself. The script, which may be changed at any time, gives for
 * "GET /stores" the answer's body, an error to fail with, a stream of the body (which may take its time), or a function
 * of the request that gives one of these.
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
        if (!(call in script)) throw new Error(`The script has no answer to ${call}`);
        const entry = script[call];
        const answer = typeof entry === 'function' ? entry(request) : entry;
        if (isFailure(answer)) return throwError(() => answer);
        return (isObservable(answer) ? answer : of(answer)).pipe(
          map((data) => ({ data: data as Data, status: 200, statusText: '', headers: {}, config: request })),
        );
      }),
  };
}

/** The client's own errors are no `Error`, but have a stack like one. */
const isFailure = (answer: unknown) => typeof answer === 'object' && answer !== null && 'stack' in answer;

const toCall = ({ method, url }: HttpConfig) => `${method} ${url}`;
