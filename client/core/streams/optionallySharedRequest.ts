import type { Observable } from 'rxjs';
import { shareParallelRequestsTo } from './shareParallelRequestsTo';

/** Returns the factory, shared if the client's `shareRequests` option enables that. */
export function optionallySharedRequest<Value>(
  enabled: boolean | undefined,
  factory: () => Observable<Value>,
): () => Observable<Value> {
  return enabled ? shareParallelRequestsTo(factory) : factory;
}
