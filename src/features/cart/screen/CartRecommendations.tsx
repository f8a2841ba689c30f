import type { BasicProductInfoWithOldPrice } from '@client/contract/catalog/product';
import { RecommendationSpot as Spot } from '@client/contract/catalog/recommendationEnums';
import { memo, useMemo } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { EventCategory } from '@/core/analytics/EventCategory';
import type { ProductPriceAsyncState } from '@/core/catalog/ProductPriceAsyncState';
import { createSelectionTracker } from '@/features/product/recommendations/createSelectionTracker';
import type { ProductsCarouselOptions } from '@/features/product/recommendations/ProductsCarousel';
import {
  RecommendationEvent,
  RecommendationScreen,
} from '@/features/product/recommendations/RecommendationParams';
import { RecommendationSpot } from '@/features/product/recommendations/RecommendationSpot';
import {
  getRecommendationsForSpot,
  useRecommendations,
} from '@/features/product/recommendations/useRecommendations';
import { scale, shadow } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { LateArrival } from '@/ui/controls/LateArrival';
import { useLastLoaded } from '../common/useLastLoaded';

interface Props {
  /** Compared by content. */
  productIds: readonly string[];
  defaultVehicle?: { id: string };
  addToCart: ProductsCarouselOptions['addToCart'];
  showProductDetails: (item: {
    product: BasicProductInfoWithOldPrice;
    price: ProductPriceAsyncState;
  }) => void;
  containerStyle?: StyleProp<ViewStyle>;
}

const trackSelection = createSelectionTracker(EventCategory.CartAndCheckout);

/** Products that go with those in the cart. */
export const CartRecommendations = memo(function CartRecommendations({
  productIds,
  defaultVehicle,
  addToCart,
  showProductDetails,
  containerStyle,
}: Props) {
  const ids = productIds.join();
  const vehicleId = defaultVehicle?.id;
  const params = useMemo(
    () => ({
      screen: RecommendationScreen.CART,
      event: RecommendationEvent.CART,
      spots: [Spot.Cart],
      vehicleId,
      productIds: ids ? ids.split(',') : [],
    }),
    [ids, vehicleId],
  );
  const { recommendations, isLoadingRecommendations } = useRecommendations(params);
  const latest = useLastLoaded(recommendations, isLoadingRecommendations);
  const recommendation = getRecommendationsForSpot(latest, Spot.Cart);
  if (!recommendation) return null;
  return (
    <LateArrival>
      <RecommendationSpot
        recommendation={recommendation}
        addToCart={addToCart}
        showProductDetails={(product, price) => showProductDetails({ product, price })}
        trackRecommendationSelection={trackSelection}
        containerStyle={[styles.container, containerStyle]}
        titleStyle={styles.title}
        listStyle={styles.list}
        cardStyle={styles.card}
      />
    </LateArrival>
  );
});

const styles = StyleSheet.create({
  // The room below the cards doubles as the gap before the next section.
  container: { marginBottom: -scale(16) },
  title: { ...typography.subtitle, marginVertical: 0 },
  // Room for the shadows, which the scrolling row would cut off.
  list: { paddingTop: scale(8), paddingBottom: scale(16) },
  card: { borderWidth: 0, borderRadius: scale(8), ...shadow },
});
