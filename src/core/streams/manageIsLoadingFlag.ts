import { defer, finalize, type MonoTypeOperatorFunction } from 'rxjs';

/**
 * Keeps a flag up for as long as the stream runs, however it ends.
 *
 *     save$.pipe(manageIsLoadingFlag(setIsSaving))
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
