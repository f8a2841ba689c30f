import { RecommendationSpot } from '@client/contract/catalog/recommendationEnums';
import { useMemo } from 'react';
import { useCleanup } from '@/core/streams/useCleanup';
import { RecommendationEvent, RecommendationScreen } from '../recommendations/RecommendationParams';
import { RecommendationService } from '../recommendations/RecommendationService';
import { useRecommendations } from '../recommendations/useRecommendations';

const spots = [
  RecommendationSpot.CustomersAlsoPurchased,
  RecommendationSpot.TopSellersInTheCategory,
  RecommendationSpot.CustomersAlsoLiked,
];

interface Inputs {
  productId: string;
  vehicleId?: string;
  isRecommendation: boolean;
  isHidden: boolean;
}

/** Loads the recommendations beside a product, and reports to their service when the product is added to the cart. */
export function useProductRecommendations({ productId, vehicleId, isRecommendation, isHidden }: Inputs) {
  const cleanup = useCleanup();
  const page = useMemo(
    () => ({ screen: RecommendationScreen.PDP, productIds: [productId], vehicleId, isRecommendation }),
    [productId, vehicleId, isRecommendation],
  );
  const request = useMemo(
    () => (isHidden ? undefined : { ...page, event: RecommendationEvent.PRODUCT, spots }),
    [page, isHidden],
  );
  const trackAddToCart = () =>
    cleanup.add(
      RecommendationService.trackEvent({
        ...page,
        event: RecommendationEvent.ADD_TO_CART,
        isOnPageEvent: true,
      }).subscribe(),
    );
  // The request also reports the view, and a return is another one.
  return { ...useRecommendations(request, true), trackAddToCart };
}
