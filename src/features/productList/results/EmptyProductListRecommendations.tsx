import { RecommendationSpot as Spot } from '@client/contract/catalog/recommendationEnums';
import { useMemo } from 'react';
import { useSelector } from 'react-redux';
import { EventCategory } from '@/core/analytics/EventCategory';
import type { SearchPreferences } from '@/core/catalog/searchPreferences';
import { getDefaultVehicle } from '@/core/store/garage';
import { createSelectionTracker } from '@/features/product/recommendations/createSelectionTracker';
import { RecommendationScreen } from '@/features/product/recommendations/RecommendationParams';
import { RecommendationSpot } from '@/features/product/recommendations/RecommendationSpot';
import {
  getRecommendationsForSpot,
  useRecommendations,
} from '@/features/product/recommendations/useRecommendations';

const trackSelection = createSelectionTracker(EventCategory.ProductList);

/** Products for the default vehicle, in place of those that a search did not find. */
export function EmptyProductListRecommendations({
  searchPreferences,
}: {
  searchPreferences?: SearchPreferences;
}) {
  const vehicle = useSelector(getDefaultVehicle);
  const vehicleId = vehicle?.id;
  const request = useMemo(
    () => ({
      screen: RecommendationScreen.PLP_NO_RESULTS,
      spots: [Spot.NoSearchResults1],
      vehicleId,
      searchPreferences,
    }),
    [vehicleId, searchPreferences],
  );
  const { recommendations, isLoadingRecommendations } = useRecommendations(request);
  return (
    <RecommendationSpot
      showFitment
      fitmentVehicle={vehicle}
      recommendation={getRecommendationsForSpot(recommendations, Spot.NoSearchResults1)}
      isLoading={isLoadingRecommendations}
      trackRecommendationSelection={trackSelection}
    />
  );
}
