import { defer, type Observable, share } from 'rxjs';

/**
 * Lets all who ask while a request is in flight have that one request. It is cancelled when the last of them leaves, and
 * nothing is stored: who comes after its end sends a new one.
 */
export function shareParallelRequestsTo<Value>(factory: () => Observable<Value>): () => Observable<Value> {
  const shared$ = defer(() => factory()).pipe(share());
  return () => shared$;
}
