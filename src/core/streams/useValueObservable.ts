import { useEffect, useState } from 'react';
import { logger } from '../api/logger';
import { type StreamFactory, useFactoryStream } from './useFactoryStream';

/**
 * The latest value of a stream, and the initial one before the first; for values that need no waiting view.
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
      error: (error) => logger.error('The stream of a value has failed', error),
    });
    return () => subscription.unsubscribe();
  }, [values$]);
  return value;
}
