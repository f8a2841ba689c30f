import { useEffect, useState } from 'react';
import { BehaviorSubject, combineLatest, debounce, filter, Subject } from 'rxjs';
import { useStableCallback } from '../streams/useStableCallback';
import { useWatcher } from '../streams/useWatcher';

const priceChanges$ = new Subject<void>();
const holdCount$ = new BehaviorSubject(0);

/** Notifies the users of `usePriceChanges`. */
export const announcePriceChange = (): void => priceChanges$.next();

/**
 * Calls `reload` when the prices have changed, as with the shopper's position, or may have after a long time away, whether the
 * screen is in front or covered. A change during `isPaused` is held back until the pause ends.
 *
 *     usePriceChanges(reloadCart, { isPaused: isPlacingOrder });
 */
export function usePriceChanges(reload: () => void, { isPaused = false } = {}): void {
  const reloadPrices = useStableCallback(reload);
  const isPaused$ = useWatcher(isPaused);

  useEffect(() => {
    const running$ = combineLatest([isPaused$, holdCount$]).pipe(
      filter(([paused, holds]) => !paused && holds === 0),
    );
    const subscription = priceChanges$.pipe(debounce(() => running$)).subscribe(() => reloadPrices());
    return () => subscription.unsubscribe();
  }, [isPaused$]);
}

/** Counts the price changes, as an input of a query that has to run again after each. */
export function usePriceChangeCount(): number {
  const [count, setCount] = useState(0);
  usePriceChanges(() => setCount((previous) => previous + 1));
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
