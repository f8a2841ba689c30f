import { catchError, type MonoTypeOperatorFunction, throwError } from 'rxjs';

/** Replaces a stream's error with another. */
export function mapError<Value>(replace: (failure: unknown) => unknown): MonoTypeOperatorFunction<Value> {
  return catchError((failure: unknown) => throwError(() => replace(failure)));
}
