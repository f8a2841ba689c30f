/*
 * Turns a failing link action into a chain, in which each failure leads to the next replacement
 * until one succeeds or has none to offer.
 */
import { catchError, defer, type Observable } from 'rxjs';
import { logger } from '../api/logger';
import type { AppAction } from './AppAction';

/** Runs an action, and then its fallback if it fails. */
export class Fallback implements AppAction {
  constructor(readonly action: AppAction) {}

  fallback(): AppAction | undefined {
    return this.action.fallback();
  }

  execute(): Observable<unknown> {
    // Starts the action inside defer, so that even a synchronous throw reaches catchError.
    return defer(() => this.action.execute()).pipe(
      catchError((error) => {
        logger.warn('Error executing an app action', { error });
        const replacement = this.fallback();
        // At the end of the chain, the subscriber gets the error of the last action.
        if (!replacement) throw error;
        return new Fallback(replacement).execute();
      }),
    );
  }
}
