import { defer, finalize, type Observable, share, tap } from 'rxjs';

/** Like the client's `shareParallelRequestsTo`, with one shared request for each id. */
export function shareParallelRequestsById<Value>(request: (id: string) => Observable<Value>) {
  const inFlight = new Map<string, Observable<Value>>();

  const start = (id: string) => {
    const forget = () => inFlight.get(id) === request$ && inFlight.delete(id);
    const request$: Observable<Value> = defer(() => request(id)).pipe(
      // Forgotten before the outcome is delivered, so that its handler can send a new request.
      tap({ next: forget, error: forget }),
      finalize(forget),
      share(),
    );
    inFlight.set(id, request$);
    return request$;
  };
  return (id: string): Observable<Value> => defer(() => inFlight.get(id) ?? start(id));
}
