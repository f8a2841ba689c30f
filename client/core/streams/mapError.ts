import { catchError, type MonoTypeOperatorFunction, throwError } from 'rxjs';

/** Replaces the failure of a stream by another. */
export function mapError<Value>(replace: (failure: unknown) => unknown): MonoTypeOperatorFunction<Value> {
  return catchError((failure: unknown) => throwError(() => replace(failure)));
}
