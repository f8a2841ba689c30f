import { useCallback } from 'react';
import { useCleanup } from '@/core/streams/useCleanup';
import {
  type RecommendationParams,
  RecommendationScreen,
} from '@/features/product/recommendations/RecommendationParams';
import { RecommendationService } from '@/features/product/recommendations/RecommendationService';

/** Reports an event of the product list to the recommendation engine. */
export function useRecommendationTracking() {
  const cleanup = useCleanup();
  return useCallback(
    (params: Omit<RecommendationParams, 'screen'>) =>
      cleanup.add(
        RecommendationService.trackEvent({ ...params, screen: RecommendationScreen.PLP }).subscribe(),
      ),
    [cleanup],
  );
}
