import { useEffect, useMemo } from 'react';
import { BehaviorSubject, type Observable } from 'rxjs';

/** A stream that also tells its present value. */
export interface Watcher<Value> extends Observable<Value> {
  readonly value: Value;
}

export type Watchers<Values extends readonly unknown[]> = {
  [Index in keyof Values]: Watcher<Values[Index]>;
};

/**
 * A watcher for each value, the same ones in every render. Values are told apart by identity, so an object or a list
 * made anew in each render emits each time. The list never changes its length.
 */
export function useWatchers<Values extends readonly unknown[]>(
  values: readonly [...Values],
): Watchers<Values> {
  // No state: that would outlive a hot reload, which completes the subjects.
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

  return subjects as unknown as Watchers<Values>;
}
