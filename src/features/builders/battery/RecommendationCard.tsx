import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { ProductCard, type ProductCardProps } from '@/features/product/card/ProductCard';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';

const TOP_LABEL = 'Your Top Recommendation';

interface Props extends ProductCardProps {
  /** 0 for the top recommendation. */
  index: number;
  reasonCodes?: string[];
}

/** A recommended battery: its product card, with the server's reasons for it. */
export function RecommendationCard({ index, reasonCodes, ...card }: Props) {
  const isTop = index === 0;
  // A new element would render the card's whole content again.
  const reasons = useMemo(() => reasonCodes && <Reasons reasonCodes={reasonCodes} />, [reasonCodes]);
  return (
    <View role="group" accessibilityLabel={`Battery Recommendation ${index + 1} ${isTop ? TOP_LABEL : ''}`}>
      <ProductCard
        {...card}
        showFitment={false}
        header={isTop && <ScaledText style={styles.banner}>{TOP_LABEL}</ScaledText>}
        recommendationReason={reasons}
        style={isTop && styles.top}
      />
    </View>
  );
}

const Reasons = ({ reasonCodes }: { reasonCodes: string[] }) => (
  <View accessible style={styles.reasons}>
    <ScaledText style={typography.bodyDemi}>Why this battery is right for you</ScaledText>
    {reasonCodes.map((reason, line) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the lines never move, and their texts may repeat
      <ScaledText key={line} style={styles.reason}>
        {reason}
      </ScaledText>
    ))}
  </View>
);

const styles = StyleSheet.create({
  top: { overflow: 'hidden', borderWidth: scale(1), borderColor: palette.orvaneYellow },
  banner: {
    ...typography.captionDemi,
    paddingVertical: scale(4),
    textAlign: 'center',
    backgroundColor: palette.orvaneYellow,
  },
  reasons: { gap: scale(2), paddingVertical: scale(8) },
  reason: { ...typography.small, fontWeight: FontWeight.Book },
});
