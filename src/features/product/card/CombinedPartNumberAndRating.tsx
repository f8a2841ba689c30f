import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { countOf } from '@/core/texts/countOf';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useFontSizeScaleFactor } from '@/ui/base/useFontSizeScaleFactor';
import { StarIcon } from '@/ui/icons/shopIcons';

interface Props {
  rating: number;
  reviewsCount: number;
  partNumber: string;
  componentStyle?: StyleProp<ViewStyle>;
}

const defaultStarSize = scale(12);

/** One line with a product's average rating, its number of reviews and its part number. */
export const CombinedPartNumberAndRating = memo(function CombinedPartNumberAndRating({
  rating,
  reviewsCount,
  partNumber,
  componentStyle,
}: Props) {
  const scaleFactor = useFontSizeScaleFactor();
  const isTextEnlarged = scaleFactor > 1;
  const starSize = defaultStarSize * scaleFactor;
  const star = { width: starSize, height: starSize };
  return (
    <View style={[styles.row, isTextEnlarged && styles.enlarged, componentStyle]}>
      {reviewsCount > 0 ? (
        <>
          <View style={[styles.badge, styles.rated]}>
            <ScaledText accessibilityLabel={`${rating.toFixed(1)} stars`} style={typography.captionDemi}>
              {rating.toFixed(1)}
            </ScaledText>
            <StarIcon {...star} />
          </View>
          <ScaledText
            accessibilityLabel={countOf(reviewsCount, 'review')}
            style={styles.count}
          >{`(${reviewsCount})`}</ScaledText>
        </>
      ) : (
        <View style={styles.badge}>
          <StarIcon {...star} color={palette.darkGray} />
          <ScaledText style={typography.caption}>No Reviews</ScaledText>
        </View>
      )}
      {/* An enlarged part number mostly has a line of its own, which must not begin with the bar. */}
      <ScaledText numberOfLines={1} style={styles.partNumber}>
        {isTextEnlarged ? `# ${partNumber}` : `| # ${partNumber}`}
      </ScaledText>
    </View>
  );
});

const styles = StyleSheet.create({
  // A part number that doesn't fit moves to the next line: cut short, it would name another part.
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: scale(4) },
  enlarged: { columnGap: scale(8) },
  badge: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scale(3),
    paddingHorizontal: scale(5),
    paddingVertical: scale(2),
    borderRadius: scale(4),
    backgroundColor: palette.lightGray,
  },
  rated: { backgroundColor: palette.lightYellow },
  count: { ...typography.caption, flexShrink: 0 },
  partNumber: { ...typography.caption, flexShrink: 1 },
});
