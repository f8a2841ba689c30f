import { useEffect } from 'react';
import { debounce, filter, Subject } from 'rxjs';
import { useStableCallback } from '../streams/useStableCallback';
import { useWatcher } from '../streams/useWatcher';

const priceChanges$ = new Subject<void>();

/** Notifies the users of `usePriceChanges`. */
export const announcePriceChange = (): void => priceChanges$.next();

/**
 * Calls `reload` when the shopper returns to the app and the prices have changed. It is for screens that show prices and
 * are not replaced on return (`routesKeptOnReturn`). A change during `isPaused` is held back until the pause ends.
 *
 *     usePriceChanges(reloadCart, { isPaused: isPlacingOrder });
 */
export function usePriceChanges(reload: () => void, { isPaused = false } = {}): void {
  const reloadPrices = useStableCallback(reload);
  const isPaused$ = useWatcher(isPaused);

  useEffect(() => {
    const running$ = isPaused$.pipe(filter((paused) => !paused));
    const subscription = priceChanges$.pipe(debounce(() => running$)).subscribe(() => reloadPrices());
    return () => subscription.unsubscribe();
  }, [isPaused$]);
}
