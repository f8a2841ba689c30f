import type { RecommendationWithOldPrice } from '@client/contract/catalog/recommendation';
import type { RecommendationSpot } from '@client/contract/catalog/recommendationEnums';
import { of } from 'rxjs';
import { switchMapWithLoading } from '@/core/streams/switchMapWithLoading';
import { useOnceFocused } from '@/core/streams/useOnceFocused';
import { usePlainObservable } from '@/core/streams/usePlainObservable';
import { useValueObservable } from '@/core/streams/useValueObservable';
import type { RecommendationParams } from './RecommendationParams';
import { RecommendationService } from './RecommendationService';

const none: RecommendationWithOldPrice[] = [];

/**
 * Loads a screen's recommendations once it has focus; without `params` nothing is requested. Keep `params` stable
 * between renders: every new object starts a load. After a failure `recommendations` is undefined.
 */
export function useRecommendations(params: RecommendationParams | undefined, retryOnScreenFocus = false) {
  const isEnabled = useValueObservable(() => RecommendationService.isEnabled(), [], false);
  const onceFocused = useOnceFocused();
  const { data, loading } = usePlainObservable(
    (params$) =>
      params$.pipe(
        onceFocused,
        switchMapWithLoading((wanted) =>
          wanted ? RecommendationService.loadRecommendations(wanted) : of(none),
        ),
      ),
    [isEnabled ? params : undefined],
    { retryOnScreenFocus },
  );
  return { recommendations: data, isLoadingRecommendations: isEnabled && loading };
}

export const getRecommendationsForSpot = (
  recommendations: readonly RecommendationWithOldPrice[] | undefined,
  spot: RecommendationSpot,
) => recommendations?.find((entry) => entry.spot === spot);
