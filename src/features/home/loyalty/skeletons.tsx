import { StyleSheet, View } from 'react-native';
import { scale } from '@/ui/base/scale';
import { type CarouselCardSize, useCarouselSlideSize } from '@/ui/display/useCarouselSlideSize';
import { SkeletonAnimation } from '@/ui/screen/SkeletonAnimation';
import { slideGap, slideHeight } from './slideFrame';

type CardsSkeletonProps = {
  numberOfCards?: number;
  cardSize?: CarouselCardSize;
  /** For a placeholder inside a carousel, which spaces its cards itself. */
  noMarginLeft?: boolean;
};

/** The placeholder of a row of cards. */
export function VelmoraCardsSkeleton({ numberOfCards = 1, cardSize, noMarginLeft }: CardsSkeletonProps) {
  const size = useCarouselSlideSize(cardSize);
  return (
    <SkeletonAnimation
      layout={Array.from({ length: numberOfCards }, () => [styles.card, size])}
      containerStyle={[styles.row, !noMarginLeft && styles.inset]}
    />
  );
}

/** The placeholder of a whole carousel: its title and two cards. */
export const VelmoraCarouselSkeleton = ({ cardSize }: { cardSize?: CarouselCardSize }) => (
  <View>
    <SkeletonAnimation layout={[styles.title]} containerStyle={styles.titleBox} />
    <VelmoraCardsSkeleton numberOfCards={2} cardSize={cardSize} />
  </View>
);

const styles = StyleSheet.create({
  // The second card reaches past the screen's edge.
  row: { flexDirection: 'row', gap: slideGap, overflow: 'hidden' },
  inset: { marginLeft: scale(8) },
  card: { height: slideHeight, borderRadius: scale(4) },
  titleBox: { marginTop: scale(16), marginBottom: scale(8), marginLeft: scale(8) },
  title: { width: scale(120), height: scale(24), borderRadius: scale(4) },
});
