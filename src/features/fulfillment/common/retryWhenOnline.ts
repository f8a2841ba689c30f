import { type Observable, startWith, switchMap, take } from 'rxjs';
import { networkIsBack$ } from '@/core/streams/useRestartOnFocus';

/**
 * Emits `failure`, and loads again once the network is back.
 *
 *     stock$.pipe(catchError((_, load$) => retryWhenOnline(load$, undefined)))
 */
export const retryWhenOnline = <Value, Failure>(load$: Observable<Value>, failure: Failure) =>
  networkIsBack$.pipe(
    take(1),
    switchMap(() => load$),
    startWith(failure),
  );
