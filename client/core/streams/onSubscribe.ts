import { defer, type MonoTypeOperatorFunction, type ObservableInput, switchMap } from 'rxjs';

/** Runs an action at each subscription and the source after it, anew for every value the action gives. */
export function onSubscribe<Value>(action: () => ObservableInput<unknown>): MonoTypeOperatorFunction<Value> {
  return (source$) => defer(action).pipe(switchMap(() => source$));
}
