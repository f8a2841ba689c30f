import { useEffect, useMemo, useRef } from 'react';
import { defer, type Observable } from 'rxjs';
import { useWatchers, type Watchers } from './useWatchers';

/** Creates a stream from one watcher per dependency. */
export type StreamFactory<Value, Dependencies extends readonly unknown[]> = (
  ...watchers: Watchers<Dependencies>
) => Observable<Value>;

/** Returns the same stream in every render; each subscription calls the factory of the latest render. */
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
