import { defer, type MonoTypeOperatorFunction, ReplaySubject } from 'rxjs';

/** Once subscribed to, the source runs to its end even when the subscriber leaves, as a change that must not stop halfway. */
export const runToEnd =
  <Value>(): MonoTypeOperatorFunction<Value> =>
  (source$) =>
    defer(() => {
      const result$ = new ReplaySubject<Value>();
      source$.subscribe(result$);
      return result$;
    });
