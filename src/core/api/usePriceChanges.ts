import { useEffect, useState } from 'react';
import { debounce, filter, Subject } from 'rxjs';
import { useOnceFocused } from '../streams/useOnceFocused';
import { useStableCallback } from '../streams/useStableCallback';
import { useWatcher } from '../streams/useWatcher';

const priceChanges$ = new Subject<void>();

/** Notifies the users of `usePriceChanges`. */
export const announcePriceChange = (): void => priceChanges$.next();

/**
 * Calls `reload` when the prices have changed, as with the shopper's position, or may have during a gap in the connection. A
 * covered screen reloads on its return, and after a change during `isPaused` when the pause ends.
 *
 *     usePriceChanges(reloadCart, { isPaused: isPlacingOrder });
 */
export function usePriceChanges(reload: () => void, { isPaused = false } = {}): void {
  const reloadPrices = useStableCallback(reload);
  const isPaused$ = useWatcher(isPaused);
  const onceFocused = useOnceFocused();

  useEffect(() => {
    const running$ = isPaused$.pipe(filter((paused) => !paused));
    const subscription = priceChanges$
      .pipe(
        onceFocused,
        debounce(() => running$),
      )
      .subscribe(() => reloadPrices());
    return () => subscription.unsubscribe();
  }, [isPaused$, onceFocused]);
}

/** Counts the price changes, as an input of a query that has to run again after each. */
export function usePriceChangeCount(): number {
  const [count, setCount] = useState(0);
  usePriceChanges(() => setCount((previous) => previous + 1));
  return count;
}
