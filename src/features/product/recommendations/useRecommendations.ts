import type { RecommendationWithOldPrice } from '@client/contract/catalog/recommendation';
import type { RecommendationSpot } from '@client/contract/catalog/recommendationEnums';
import { EMPTY, first, map, of, switchMap } from 'rxjs';
import { useFocusCheck } from '@/core/navigation/useFocusCheck';
import { switchMapWithLoading } from '@/core/streams/switchMapWithLoading';
import { usePlainObservable } from '@/core/streams/usePlainObservable';
import { useRestartOnFocus } from '@/core/streams/useRestartOnFocus';
import { useValueObservable } from '@/core/streams/useValueObservable';
import type { RecommendationParams } from './RecommendationParams';
import { RecommendationService } from './RecommendationService';

const none: RecommendationWithOldPrice[] = [];

/**
 * Loads a screen's recommendations while it has focus, or else on its return; without `params` nothing is requested. Keep
 * `params` stable between renders: every new object starts a load. After a failure `recommendations` is undefined.
 */
export function useRecommendations(params: RecommendationParams | undefined, retryOnScreenFocus = false) {
  const isEnabled = useValueObservable(() => RecommendationService.isEnabled(), [], false);
  const isFocused = useFocusCheck();
  const refocus$ = useRestartOnFocus();
  const request = isEnabled ? params : undefined;
  const { data, loading, error } = usePlainObservable(
    (params$) =>
      params$.pipe(
        switchMap((wanted) => {
          if (isFocused()) return of(wanted);
          // A reload on focus makes up for it anyway.
          if (retryOnScreenFocus) return EMPTY;
          return refocus$.pipe(
            first(),
            map(() => wanted),
          );
        }),
        switchMapWithLoading((wanted) =>
          (wanted ? RecommendationService.loadRecommendations(wanted) : of(none)).pipe(
            map((recommendations) => ({ wanted, recommendations })),
          ),
        ),
      ),
    [request],
    { retryOnScreenFocus },
  );
  // The render that brings another request is loading already. On a covered screen no spinner turns until the return.
  const isLoading = loading || (!error && data.wanted !== request && isFocused());
  return { recommendations: data?.recommendations, isLoadingRecommendations: isEnabled && isLoading };
}

export const getRecommendationsForSpot = (
  recommendations: readonly RecommendationWithOldPrice[] | undefined,
  spot: RecommendationSpot,
) => recommendations?.find((entry) => entry.spot === spot);
