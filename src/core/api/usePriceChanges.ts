import { useEffect, useState } from 'react';
import { BehaviorSubject, combineLatest, debounce, filter, identity, Subject } from 'rxjs';
import { useOnceNear } from '../navigation/useOnceNear';
import { useStableCallback } from '../streams/useStableCallback';
import { useWatcher } from '../streams/useWatcher';

const priceChanges$ = new Subject<void>();
const holdCount$ = new BehaviorSubject(0);

/** Notifies the users of `usePriceChanges`. */
export const announcePriceChange = (): void => priceChanges$.next();

/**
 * Calls `reload` when the prices have changed, as with the shopper's position, or may have after a long time away or a gap
 * in the connection. A change during `isPaused` is held back until the pause ends. A covered screen reloads too: at once or,
 * if it `canWait`, when it is next (see `useOnceNear`).
 *
 *     usePriceChanges(reloadCart, { isPaused: isPlacingOrder });
 */
export function usePriceChanges(reload: () => void, { isPaused = false, canWait = false } = {}): void {
  const reloadPrices = useStableCallback(reload);
  const isPaused$ = useWatcher(isPaused);
  const onceNear = useOnceNear();

  useEffect(() => {
    const running$ = combineLatest([isPaused$, holdCount$]).pipe(
      filter(([paused, holds]) => !paused && holds === 0),
    );
    const subscription = priceChanges$
      .pipe(
        debounce(() => running$),
        canWait ? onceNear : identity,
      )
      .subscribe(() => reloadPrices());
    return () => subscription.unsubscribe();
  }, [isPaused$, onceNear, canWait]);
}

/** Counts the price changes, as an input of a query that has to run again after each. */
export function usePriceChangeCount(options?: { canWait: boolean }): number {
  const [count, setCount] = useState(0);
  usePriceChanges(() => setCount((previous) => previous + 1), options);
  return count;
}

/** Pauses every `usePriceChanges` while `isHolding`: for a payment that a modal or another screen sends. */
export function useHoldPriceChanges(isHolding: boolean): void {
  useEffect(() => {
    if (!isHolding) return undefined;
    holdCount$.next(holdCount$.value + 1);
    return () => holdCount$.next(holdCount$.value - 1);
  }, [isHolding]);
}
