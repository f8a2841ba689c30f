import { restartOrCancelWhen } from '@client/core/streams/restartOrCancelWhen';
import { useEffect, useRef, useState } from 'react';
import { filter, map, merge, skipWhile } from 'rxjs';
import { logger } from '../api/logger';
import type { LoadingState } from './LoadingState';
import { type StreamFactory, useFactoryStream } from './useFactoryStream';
import { networkIsBack$, useRestartOnFocus } from './useRestartOnFocus';

export interface ObservableOptions {
  /** Reloads whenever the screen regains focus. True when omitted; an explicit `undefined` turns it off. */
  retryOnScreenFocus?: boolean;
  onError?: (error: Error) => void;
}

/**
 * Like `useObservable`, for a stream that emits its own loading states, so that `loading` is true again after
 * a dependency changes.
 *
 *     const { data, loading, error } = usePlainObservable(
 *       (storeId$) => storeId$.pipe(switchMapWithLoading((id) => APIClient.store.getStoreById(id))),
 *       [storeId],
 *     );
 */
export function usePlainObservable<Value, Dependencies extends readonly unknown[] = []>(
  factory: StreamFactory<LoadingState<Value>, Dependencies>,
  dependencies: readonly [...Dependencies] = [] as never,
  options?: ObservableOptions,
): LoadingState<Value> {
  const latestOptions = useRef<ObservableOptions>({});
  useEffect(() => {
    latestOptions.current = { retryOnScreenFocus: true, ...options };
  });
  const states$ = useFactoryStream(factory, dependencies);
  const restart$ = useRestartOnFocus();
  const [state, setState] = useState<LoadingState<Value>>({ loading: true });

  useEffect(() => {
    const isOnFocus = () => !!latestOptions.current.retryOnScreenFocus;
    let hasFailed = false;
    const control$ = merge(
      restart$.pipe(filter(isOnFocus)),
      // What has failed offline is loaded again by all others too.
      networkIsBack$.pipe(
        filter(() => hasFailed && !isOnFocus()),
        map(() => 'restart' as const),
      ),
    );
    const subscription = states$
      .pipe(
        restartOrCancelWhen(control$, true),
        skipWhile(({ loading }) => loading),
      )
      .subscribe({
        next: (next) => {
          setState(next);
          hasFailed = !!next.error;
          if (next.error) latestOptions.current.onError?.(next.error);
        },
        error: (error) => logger.error('A stream threw instead of emitting an error state', error),
      });
    return () => subscription.unsubscribe();
  }, [states$, restart$]);

  return state;
}
