import { defer } from 'rxjs';
import type { LoadingState } from './LoadingState';
import type { StreamFactory } from './useFactoryStream';
import { type ObservableOptions, usePlainObservable } from './usePlainObservable';
import { withLoading } from './withLoading';

/**
 * Loads what a screen shows: runs the factory's stream after the first render and returns its latest value or error.
 *
 *     const { data, loading, error } = useObservable(() => APIClient.vehicle.getTypes());
 *
 * When the screen regains focus the factory runs again while the old data stays visible: `loading` is true
 * before the first result only. New values don't run the factory again. One that it merely closes over reloads nothing; a
 * dependency reaches the running stream through its watcher:
 *
 *     useObservable((storeId$) => storeId$.pipe(switchMap((id) => APIClient.store.getStoreById(id))), [storeId]);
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
