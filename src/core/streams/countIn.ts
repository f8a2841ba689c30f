import { type BehaviorSubject, defer, finalize, type MonoTypeOperatorFunction } from 'rxjs';

/** Raises the count while the stream runs. */
export const countIn =
  <Value>(count$: BehaviorSubject<number>): MonoTypeOperatorFunction<Value> =>
  (work$) =>
    defer(() => {
      count$.next(count$.value + 1);
      return work$.pipe(finalize(() => count$.next(count$.value - 1)));
    });
