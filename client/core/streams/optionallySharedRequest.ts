import type { Observable } from 'rxjs';
import { shareParallelRequestsTo } from './shareParallelRequestsTo';

/** The factory itself, or its shared form when the client's `shareRequests` option asks for it. */
export function optionallySharedRequest<Value>(
  enabled: boolean | undefined,
  factory: () => Observable<Value>,
): () => Observable<Value> {
  return enabled ? shareParallelRequestsTo(factory) : factory;
}
