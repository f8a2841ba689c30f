import { RecommendationSpot as Spot } from '@client/contract/catalog/recommendationEnums';
import { memo, useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { RecommendationScreen } from '@/features/product/recommendations/RecommendationParams';
import { RecommendationSpot } from '@/features/product/recommendations/RecommendationSpot';
import {
  getRecommendationsForSpot,
  useRecommendations,
} from '@/features/product/recommendations/useRecommendations';
import type { ContentProps } from '../common/ContentProps';
import { trackContentPress } from '../common/contentEvents';

/** Records name a spot by its member of the enumeration, such as "TopCategories", not by its value. */
const getRecommendationSpotNameByKey = (key: string): Spot | undefined =>
  Object.entries(Spot).find(([name]) => name === key)?.[1];

function trackRecommendationSelection({ title, sku }: { title: string; sku: string }) {
  trackContentPress(title, `sku - ${sku}`);
  AnalyticsService.trackSelectContent({ contentType: title, itemId: sku });
}

/** The products of one recommendation spot, as a carousel. */
export const DynamicCertonaHorizontal = memo(function DynamicCertonaHorizontal({
  certonaSpot,
}: ContentProps<'CertonaHorizontal'>) {
  const spot = getRecommendationSpotNameByKey(certonaSpot);
  // A new object would start a new load.
  const params = useMemo(() => spot && { screen: RecommendationScreen.PDP, spots: [spot] }, [spot]);
  const { recommendations, isLoadingRecommendations } = useRecommendations(params, false);
  if (!spot) return null;
  return (
    <RecommendationSpot
      recommendation={getRecommendationsForSpot(recommendations, spot)}
      isLoading={isLoadingRecommendations}
      listStyle={styles.list}
      trackRecommendationSelection={trackRecommendationSelection}
    />
  );
});

const styles = StyleSheet.create({ list: { paddingHorizontal: 0 } });
