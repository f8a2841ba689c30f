import { useEffect, useMemo, useRef } from 'react';
import { defer, type Observable } from 'rxjs';
import { useWatchers, type Watchers } from './useWatchers';

/** Makes a stream from one watcher for each dependency. */
export type StreamFactory<Value, Dependencies extends readonly unknown[]> = (
  ...watchers: Watchers<Dependencies>
) => Observable<Value>;

/** One stream for the component's life; each subscription calls the factory of the latest render. */
export function useFactoryStream<Value, Dependencies extends readonly unknown[]>(
  factory: StreamFactory<Value, Dependencies>,
  dependencies: readonly [...Dependencies],
): Observable<Value> {
  const latestFactory = useRef(factory);
  useEffect(() => {
    latestFactory.current = factory;
  });
  const watchers = useWatchers(dependencies);
  return useMemo(() => defer(() => latestFactory.current(...watchers)), [watchers]);
}
