import { catchError, type OperatorFunction, of, throwError } from 'rxjs';

/** Takes errors of one class for a value: `getPerson$.pipe(catchAs(NotFoundError, undefined))`. */
export const catchAs = <Source, Value>(
  ErrorClass: abstract new (...args: never) => unknown,
  value: Value,
): OperatorFunction<Source, Source | Value> =>
  catchError((failure) => (failure instanceof ErrorClass ? of(value) : throwError(() => failure)));
