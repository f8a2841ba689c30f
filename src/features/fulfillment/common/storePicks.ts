import { merge, type Observable, Subject, startWith, switchMap, take } from 'rxjs';
import { outdated$ } from '@/core/streams/useRestartOnFocus';

/** Emits when the shopper picks a store in a fulfillment tray. */
export const storePicks$ = new Subject<void>();

/**
 * Emits `failure`, and loads again once the shopper picks a store or the network is back: picking the same store changes no
 * id, so nothing else would.
 *
 *     stock$.pipe(catchError((_, load$) => retryOnStorePick(load$, undefined)))
 */
export const retryOnStorePick = <Value, Failure>(load$: Observable<Value>, failure: Failure) =>
  merge(storePicks$, outdated$).pipe(
    take(1),
    switchMap(() => load$),
    startWith(failure),
  );
