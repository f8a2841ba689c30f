import type { Observable } from 'rxjs';

/** What following a link does. */
export interface AppAction {
  /** Runs on subscription, then emits one value and completes. Never throws synchronously. */
  execute(): Observable<unknown>;
  /** The action to run if `execute` fails. */
  fallback(): AppAction | undefined;
}
