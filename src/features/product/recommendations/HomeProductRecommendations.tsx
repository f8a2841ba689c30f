import { RecommendationSpot as Spot } from '@client/contract/catalog/recommendationEnums';
import { memo, useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { getDefaultVehicle } from '@/core/store/garage';
import {
  homeScreenComponentBottomOffset,
  homeScreenComponentTopOffset,
  scale,
  shadow,
} from '@/ui/base/scale';
import { RecommendationScreen } from './RecommendationParams';
import { RecommendationSpot } from './RecommendationSpot';
import { getRecommendationsForSpot, useRecommendations } from './useRecommendations';

const spots = [Spot.TopVehicleSellers, Spot.MayWeSuggest];

const trackSelection = ({ title, sku }: { title: string; sku: string }) =>
  AnalyticsService.trackSelectContent({ contentType: title, itemId: sku });

/** The home screen's recommendations for the default vehicle. They wait while the garage reloads. */
export const HomeProductRecommendations = memo(function HomeProductRecommendations({
  isDefaultVehicleLoading,
}: {
  isDefaultVehicleLoading: boolean;
}) {
  const vehicle = useSelector(getDefaultVehicle);
  const vehicleId = vehicle?.id;
  const params = useMemo(
    () => (isDefaultVehicleLoading ? undefined : { screen: RecommendationScreen.HOME, spots, vehicleId }),
    [isDefaultVehicleLoading, vehicleId],
  );
  const { recommendations, isLoadingRecommendations } = useRecommendations(params, true);

  return spots.map((spot) => (
    <RecommendationSpot
      key={spot}
      recommendation={getRecommendationsForSpot(recommendations, spot)}
      isLoading={isLoadingRecommendations}
      withSkeletonLoading
      showFitment
      fitmentVehicle={vehicle}
      trackRecommendationSelection={trackSelection}
      titleStyle={styles.title}
      listStyle={styles.list}
      cardStyle={styles.card}
    />
  ));
});

const styles = StyleSheet.create({
  title: { marginTop: homeScreenComponentTopOffset, marginBottom: scale(2), marginHorizontal: scale(8) },
  list: { paddingHorizontal: scale(8), paddingVertical: scale(6) },
  card: { marginBottom: homeScreenComponentBottomOffset, borderWidth: 0, borderRadius: scale(8), ...shadow },
});
