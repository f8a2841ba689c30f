import { useEffect, useState } from 'react';
import { logger } from '../api/logger';
import { type StreamFactory, useFactoryStream } from './useFactoryStream';

/**
 * Returns a stream's latest value, or the initial value until it emits; for values that need no loading view.
 *
 *     const isChatOpen = useValueObservable(
 *       () => LaunchDarklyService.retrieveAndWatchFlag$(LaunchDarklyFlags.EnableContactMenuLiveChat, false),
 *       [],
 *       false,
 *     );
 *
 * A failure is logged and leaves the value as it was.
 */
export function useValueObservable<Value, Initial, Dependencies extends readonly unknown[] = []>(
  factory: StreamFactory<Value, Dependencies>,
  dependencies: readonly [...Dependencies],
  initialValue: Initial,
): Value | Initial {
  const values$ = useFactoryStream(factory, dependencies);
  const [value, setValue] = useState<Value | Initial>(() => initialValue);
  useEffect(() => {
    const subscription = values$.subscribe({
      next: (next) => setValue(() => next),
      error: (error) => logger.error('The stream of useValueObservable failed', error),
    });
    return () => subscription.unsubscribe();
  }, [values$]);
  return value;
}
