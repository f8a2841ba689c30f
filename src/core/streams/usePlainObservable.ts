import { restartOrCancelWhen } from '@client/core/streams/restartOrCancelWhen';
import { useEffect, useRef, useState } from 'react';
import { filter, skipWhile } from 'rxjs';
import { logger } from '../api/logger';
import type { LoadingState } from './LoadingState';
import { type StreamFactory, useFactoryStream } from './useFactoryStream';
import { useRestartOnFocus } from './useRestartOnFocus';

export interface ObservableOptions {
  /** Load again whenever the screen comes back to the front; so it is unless the option is named. */
  retryOnScreenFocus?: boolean;
  onError?: (error: Error) => void;
}

/**
 * Like `useObservable`, for a stream that tells its loading states itself. So the screen shows that it loads again after
 * a new value of a dependency too.
 *
 *     const { data, loading, error } = usePlainObservable(
 *       (productId$) => productId$.pipe(switchMapWithLoading((id) => ProductService.getProduct(id))),
 *       [productId],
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
    const control$ = restart$.pipe(filter(() => !!latestOptions.current.retryOnScreenFocus));
    const subscription = states$
      .pipe(
        restartOrCancelWhen(control$, true),
        skipWhile(({ loading }) => loading),
      )
      .subscribe({
        next: (next) => {
          setState(next);
          if (next.error) latestOptions.current.onError?.(next.error);
        },
        error: (error) => logger.error('A stream failed that should have told so by a state', error),
      });
    return () => subscription.unsubscribe();
  }, [states$, restart$]);

  return state;
}
