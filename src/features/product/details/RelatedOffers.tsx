import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import { memo, useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { APIClient } from '@/core/api/APIClient';
import { Routes } from '@/core/navigation/Routes';
import { useLoaded } from '@/core/streams/useLoaded';
import { FontWeight } from '@/ui/base/fontFaces';
import { scale } from '@/ui/base/scale';
import { ActionButton } from '@/ui/controls/ActionButton';
import { useNavigateAway } from '@/ui/modals/navigateAway';
import { getInterchangeSearch, useInterchangeableParts } from '../common/useInterchangeableParts';
import { FakeProductCardsCarousel } from '../recommendations/FakeProductCardsCarousel';

const getBuilders = (product: ProductWithOldPrice) => APIClient.productCards.getProductBuilders(product);

/** The cards of the bundle builders that a product belongs to. */
export const ProductBuilders = memo(function ProductBuilders({ product }: { product: ProductWithOldPrice }) {
  const { data: builders } = useLoaded(getBuilders, product);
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

/** Leads to the parts that can replace this one, if there are any. */
export const InterchangeablePartsButton = memo(function InterchangeablePartsButton({
  partNumber,
}: {
  partNumber: string;
}) {
  const navigateAway = useNavigateAway();
  const { data: parts } = useInterchangeableParts(partNumber);
  if (!parts?.length) return null;
  return (
    <ActionButton
      color="diminished"
      fullWidth
      onPress={() => navigateAway(Routes.Products(getInterchangeSearch(partNumber)))}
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
