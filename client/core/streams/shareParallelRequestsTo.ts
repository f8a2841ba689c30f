import { defer, type Observable, share, tap } from 'rxjs';

/**
 * Shares one request among everyone who subscribes while it is in flight, and cancels it when the last one
 * unsubscribes. Nothing is cached: subscribing after the response, or from its handler, sends a new request.
 */
export function shareParallelRequestsTo<Value>(factory: () => Observable<Value>): () => Observable<Value> {
  let current$: Observable<Value> | undefined;

  const shared$ = defer(() => {
    if (current$) return current$;
    const request$: Observable<Value> = defer(() => factory()).pipe(
      // `share` resets only on completion, which is all that a subscriber joining during delivery would get.
      tap(() => {
        if (current$ === request$) current$ = undefined;
      }),
      share(),
    );
    current$ = request$;
    return request$;
  });
  return () => shared$;
}
