import { isRefusal } from '@client/core/streams/isRefusal';
import {
  catchError,
  concat,
  EMPTY,
  filter,
  first,
  type MonoTypeOperatorFunction,
  map,
  type Observable,
  throwError,
} from 'rxjs';
import { logger } from '../api/logger';

/**
 * For a change whose response may get lost: unless the server has refused it, it may have been made. So the truth is read
 * again before the failure is reported, and the same press offered again. If `findResult` finds the change in the truth, its
 * result takes the place of the failure.
 */
export const rereadIfLost = <Value, Truth>(
  read: () => Observable<Truth>,
  findResult: (truth: Truth) => Value | undefined = () => undefined,
): MonoTypeOperatorFunction<Value> =>
  catchError((failure) => {
    const report$ = throwError(() => failure);
    if (isRefusal(failure)) return report$;
    const result$ = read().pipe(
      map(findResult),
      filter((result) => result !== undefined),
      catchError((error) => {
        logger.warn('The outcome of a change could not be read', error);
        return EMPTY;
      }),
    );
    return concat(result$, report$).pipe(first());
  });
