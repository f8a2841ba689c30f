import { useEffect, useMemo } from 'react';
import { BehaviorSubject, type Observable } from 'rxjs';

/** A stream that also exposes its current value. */
export interface Watcher<Value> extends Observable<Value> {
  readonly value: Value;
}

export type Watchers<Values extends readonly unknown[]> = {
  [Index in keyof Values]: Watcher<Values[Index]>;
};

/**
 * Returns one stable watcher per value. Values are compared by identity, so an object or array created in each
 * render emits each time. The list must keep its length.
 */
export function useWatchers<Values extends readonly unknown[]>(
  values: readonly [...Values],
): Watchers<Values> {
  // Not state: state survives a hot reload, which completes the subjects.
  // biome-ignore lint/correctness/useExhaustiveDependencies: later values reach the same subjects
  const subjects = useMemo(() => values.map((value) => new BehaviorSubject<unknown>(value)), []);

  useEffect(() => {
    subjects.forEach((subject, index) => {
      if (!Object.is(subject.value, values[index])) subject.next(values[index]);
    });
  });
  useEffect(
    () => () => {
      for (const subject of subjects) subject.complete();
    },
    [subjects],
  );

  return subjects as Watchers<Values>;
}
