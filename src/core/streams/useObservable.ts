import { defer } from 'rxjs';
import type { LoadingState } from './LoadingState';
import type { StreamFactory } from './useFactoryStream';
import { type ObservableOptions, usePlainObservable } from './usePlainObservable';
import { withLoading } from './withLoading';

/**
 * Loads what a screen shows: runs the factory's stream after the first render and gives its latest value or failure.
 *
 *     const { data, loading, error } = useObservable(() => APIClient.order.getOrders());
 *
 * When the screen comes back to the front the factory runs again, while the old data stay on show: `loading` is true
 * before the first result only. A new value of a dependency does not run the factory again, it reaches the running
 * stream through its watcher:
 *
 *     useObservable((storeId$) => storeId$.pipe(switchMap((id) => APIClient.store.getStore(id))), [storeId]);
 */
export function useObservable<Value, Dependencies extends readonly unknown[] = []>(
  factory: StreamFactory<Value, Dependencies>,
  dependencies?: readonly [...Dependencies],
  options?: ObservableOptions,
): LoadingState<Value> {
  return usePlainObservable(
    (...watchers) => defer(() => factory(...watchers)).pipe(withLoading(false)),
    dependencies,
    options,
  );
}
