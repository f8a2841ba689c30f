import { catchError, concat, defer, EMPTY, filter, type Observable, switchMap, tap } from 'rxjs';
import { logger } from '../api/logger';
import { outdated$ } from './useRestartOnFocus';

/** In milliseconds. */
const LONGEST_USE = 60 * 60 * 1000;

/**
 * For a load of a screen that stays as it is while the shopper is away: repeats it on their return if its result is old by
 * then. If that fails, the shopper keeps what there is.
 *
 *     useLoaded((id) => keepFresh(() => APIClient.order.getOrder(id)), orderId);
 */
export const keepFresh = <Value>(load: () => Observable<Value>): Observable<Value> =>
  defer(() => {
    let loadedAt = 0;
    const load$ = defer(load).pipe(
      tap(() => {
        loadedAt = Date.now();
      }),
    );
    const reload$ = load$.pipe(
      catchError((error) => {
        logger.warn('Error loading again what has gone out of date', error);
        return EMPTY;
      }),
    );
    // `outdated$` also emits after each gap in the connection.
    const isOld = () => Date.now() - loadedAt >= LONGEST_USE;
    return concat(
      load$,
      outdated$.pipe(
        filter(isOld),
        switchMap(() => reload$),
      ),
    );
  });
