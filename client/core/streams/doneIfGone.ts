import { catchError, type Observable, of, throwError } from 'rxjs';
import { NotFoundError } from '../../contract/errors/typedErrors';

/** For a deletion: when nothing is left to delete, an earlier try has done it, and only its response was lost. */
export const doneIfGone = <Value>(deletion$: Observable<Value>): Observable<Value | undefined> =>
  deletion$.pipe(
    catchError((failure) => (failure instanceof NotFoundError ? of(undefined) : throwError(() => failure))),
  );
