import { defer, type ObservableInput, type OperatorFunction, switchMap } from 'rxjs';
import type { LoadingState } from './LoadingState';
import { withLoading } from './withLoading';

/**
 * Starts a load for each value and cancels the previous one. An error becomes a state, so the next value loads again.
 *
 *     type$.pipe(switchMapWithLoading((type) => APIClient.vehicle.getYears(type)))
 */
export function switchMapWithLoading<Source, Value>(
  project: (value: Source) => ObservableInput<Value>,
): OperatorFunction<Source, LoadingState<Value>> {
  return switchMap((value) => defer(() => project(value)).pipe(withLoading()));
}
