import { shareParallelRequestsTo } from '@client/core/streams/shareParallelRequestsTo';
import type { Observable } from 'rxjs';

/** Like the client's `shareParallelRequestsTo`, with one shared request for each id. */
export function shareParallelRequestsById<Value>(request: (id: string) => Observable<Value>) {
  const requests = new Map<string, () => Observable<Value>>();
  return (id: string): Observable<Value> => {
    const load = requests.get(id) ?? shareParallelRequestsTo(() => request(id));
    requests.set(id, load);
    return load();
  };
}
