import { catchError, identity, map, type OperatorFunction, of, startWith } from 'rxjs';
import type { LoadingState } from './LoadingState';

/** Maps a load to its states. An error becomes the last state, so the stream itself never fails. */
export function withLoading<Value>(startWithLoading = true): OperatorFunction<Value, LoadingState<Value>> {
  return (source$) =>
    source$.pipe(
      map((data): LoadingState<Value> => ({ loading: false, data })),
      catchError((error) => of<LoadingState<Value>>({ loading: false, error })),
      startWithLoading ? startWith<LoadingState<Value>>({ loading: true }) : identity,
    );
}
