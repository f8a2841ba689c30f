import type { Observable } from 'rxjs';

/** What following a link does. */
export interface AppAction {
  /** Acts when subscribed to, then emits one value and completes. Never throws itself. */
  execute(): Observable<unknown>;
  /** What to do when that fails. */
  fallback(): AppAction | undefined;
}
