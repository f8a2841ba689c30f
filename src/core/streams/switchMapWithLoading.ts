import { defer, type ObservableInput, type OperatorFunction, switchMap } from 'rxjs';
import type { LoadingState } from './LoadingState';
import { withLoading } from './withLoading';

/**
 * Loads anew for each value and gives up the load before it. One that fails ends as a state; the next value loads again.
 *
 *     phrase$.pipe(switchMapWithLoading((phrase) => APIClient.search.getSuggestions(phrase)))
 */
export function switchMapWithLoading<Source, Value>(
  project: (value: Source) => ObservableInput<Value>,
): OperatorFunction<Source, LoadingState<Value>> {
  return switchMap((value) => defer(() => project(value)).pipe(withLoading()));
}
