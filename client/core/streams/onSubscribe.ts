import { defer, type MonoTypeOperatorFunction, type ObservableInput, switchMap } from 'rxjs';

/**
 * Runs an action on each subscription, then subscribes to the source for every value that the action emits.
 */
export function onSubscribe<Value>(action: () => ObservableInput<unknown>): MonoTypeOperatorFunction<Value> {
  return (source$) => defer(action).pipe(switchMap(() => source$));
}
