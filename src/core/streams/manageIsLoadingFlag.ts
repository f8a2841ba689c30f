import { defer, finalize, type MonoTypeOperatorFunction } from 'rxjs';

/**
 * Sets a flag while the stream runs and clears it however the stream ends. For a press, prefer `useTask`.
 *
 *     APIClient.vehicle.getTypes().pipe(manageIsLoadingFlag(setIsLoading))
 */
export function manageIsLoadingFlag<Value>(
  setIsLoading: (isLoading: boolean) => void,
): MonoTypeOperatorFunction<Value> {
  return (source$) =>
    defer(() => {
      setIsLoading(true);
      return source$.pipe(finalize(() => setIsLoading(false)));
    });
}
