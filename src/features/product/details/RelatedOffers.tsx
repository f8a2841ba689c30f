import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import { memo, useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Observable } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { APIClient } from '@/core/api/APIClient';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { switchMapWithLoading } from '@/core/streams/switchMapWithLoading';
import { usePlainObservable } from '@/core/streams/usePlainObservable';
import { FontWeight } from '@/ui/base/fontFaces';
import { scale } from '@/ui/base/scale';
import { ActionButton } from '@/ui/controls/ActionButton';
import { getInterchangeSearch, useInterchangeableParts } from '../common/useInterchangeableParts';
import { FakeProductCardsCarousel } from '../recommendations/FakeProductCardsCarousel';

const getBuilders = (product$: Observable<ProductWithOldPrice>) =>
  product$.pipe(switchMapWithLoading((product) => APIClient.productCards.getProductBuilders(product)));

/** The cards of the bundle builders that a product belongs to. */
export const ProductBuilders = memo(function ProductBuilders({ product }: { product: ProductWithOldPrice }) {
  const { data: builders } = usePlainObservable(getBuilders, [product], { retryOnScreenFocus: false });
  const count = builders?.length ?? 0;
  const trackEvent = useCallback(
    ({ builderTitle, carouselIndex }: { builderTitle: string; carouselIndex: number }) =>
      AnalyticsService.trackGAEvent({
        category: EventCategory.ProductDetail,
        action: `Build your Bundle - ${builderTitle}`,
        label: `Card # - ${carouselIndex + 1}/${count}`,
      }),
    [count],
  );
  if (!builders?.length) return null;
  return (
    <View style={styles.builders}>
      <FakeProductCardsCarousel builders={builders} trackEvent={trackEvent} />
    </View>
  );
});

interface InterchangeProps {
  partNumber: string;
  onNavigateAway?: () => void;
}

/** Leads to the parts that can replace this one, if there are any. */
export const InterchangeablePartsButton = memo(function InterchangeablePartsButton({
  partNumber,
  onNavigateAway,
}: InterchangeProps) {
  const { data: parts } = useInterchangeableParts(partNumber);
  if (!parts?.length) return null;
  const openParts = () => {
    onNavigateAway?.();
    NavigationService.navigate(Routes.Products(getInterchangeSearch(partNumber)));
  };
  return (
    <ActionButton
      color="diminished"
      fullWidth
      onPress={openParts}
      containerStyle={styles.button}
      labelStyle={styles.label}
    >
      View Interchangeable Parts
    </ActionButton>
  );
});

const styles = StyleSheet.create({
  builders: { marginTop: scale(20) },
  button: { marginHorizontal: scale(16), marginBottom: scale(20) },
  label: { fontWeight: FontWeight.Bold },
});
