import type { ProductCardResponse } from '@client/contract/catalog/productCard';
import { memo, useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { ownSize } from '@/ui/base/ownSize';
import { scale } from '@/ui/base/scale';
import { Carousel } from '@/ui/display/Carousel';
import { useCarouselSlideSize } from '@/ui/display/useCarouselSlideSize';
import { LoadingIndicator } from '@/ui/screen/LoadingIndicator';
import { FakeProductCard, type TrackBuilderPress } from './FakeProductCard';

interface Props {
  builders: readonly ProductCardResponse[];
  loadingBuilders?: boolean;
  trackEvent?: TrackBuilderPress;
}

/** A row of the project builders that suit what the shopper is looking at. */
export const FakeProductCardsCarousel = memo(function FakeProductCardsCarousel({
  builders,
  loadingBuilders,
  trackEvent,
}: Props) {
  const { width } = useCarouselSlideSize('large');
  const cardStyle = useMemo(() => [styles.card, { width }], [width]);
  if (loadingBuilders) return <LoadingIndicator visible style={styles.spinner} />;
  return (
    <Carousel
      data={builders}
      showsHorizontalScrollIndicator
      persistentScrollbar={builders.length > 1}
      renderItem={({ item, index }) => (
        <FakeProductCard
          {...item}
          carouselIndex={index}
          promoCodeLines={2}
          cardStyle={cardStyle}
          trackEvent={trackEvent}
        />
      )}
    />
  );
});

const styles = StyleSheet.create({
  // The row clips what it holds, so the shadow and the scroll indicator need room.
  card: { marginHorizontal: 0, marginTop: scale(8), marginBottom: scale(12) },
  spinner: { ...ownSize, marginVertical: scale(16) },
});
