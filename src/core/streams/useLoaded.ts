import { defer, EMPTY, expand, first, map, type ObservableInput, switchMap, tap } from 'rxjs';
import type { LoadingState } from './LoadingState';
import { useRestartOnFocus } from './useRestartOnFocus';
import { useStableCallback } from './useStableCallback';
import { useValueObservable } from './useValueObservable';
import { withLoading } from './withLoading';

const stillLoading = { loading: true } as const;

/**
 * Loads what belongs to `input`, once for each that is a new value or object. All that `load` depends on must be in it.
 *
 *     const { data: summary } = useLoaded((id) => APIClient.product.reviews.getReviewSummary(id), productId);
 *
 * The render that brings a new input is loading already: nothing shows under another's name. A failed load is repeated when
 * the screen regains focus, or the network is back.
 */
export function useLoaded<Input, Value>(
  load: (input: Input) => ObservableInput<Value>,
  input: Input,
  onError?: (error: Error) => void,
): LoadingState<Value> {
  const report = useStableCallback((error: Error) => onError?.(error));
  const restart$ = useRestartOnFocus();
  const outcome = useValueObservable(
    (input$) =>
      input$.pipe(
        switchMap((loaded) => {
          const attempt$ = defer(() => load(loaded)).pipe(withLoading(false));
          return attempt$.pipe(
            expand(({ error }) =>
              error
                ? restart$.pipe(
                    first(),
                    switchMap(() => attempt$),
                  )
                : EMPTY,
            ),
            tap(({ error }) => error && report(error)),
            map((state) => ({ loaded, state })),
          );
        }),
      ),
    [input],
    undefined,
  );
  return outcome && Object.is(outcome.loaded, input) ? outcome.state : stillLoading;
}
