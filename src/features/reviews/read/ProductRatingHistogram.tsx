import type { RatingHistogram, RatingHistogramColumn } from '@client/contract/catalog/review';
import { StyleSheet, View } from 'react-native';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useFontSizeScaleFactor } from '@/ui/base/useFontSizeScaleFactor';
import { Stars } from '@/ui/display/Stars';
import { starSize } from './reviewStyles';

const rows = [5, 4, 3, 2, 1] as const;
const digitWidth = scale(10);

export function ProductRatingHistogram({ ratings }: { ratings: RatingHistogram }) {
  const maxDigits = Math.max(...rows.map((rating) => String(ratings[rating].count).length));
  return (
    <View style={styles.histogram}>
      {rows.map((rating) => (
        <ProductRatingHistogramRow key={rating} rating={rating} maxDigits={maxDigits} {...ratings[rating]} />
      ))}
    </View>
  );
}

type RowProps = RatingHistogramColumn & { rating: number; maxDigits: number };

function ProductRatingHistogramRow({ rating, percentage, count, maxDigits }: RowProps) {
  // The same width in every row lines the bars up.
  const countWidth = maxDigits * digitWidth * useFontSizeScaleFactor();
  return (
    <View accessible style={styles.row}>
      <Stars accessible={false} rating={rating} starSize={starSize} containerStyle={styles.stars} />
      <View style={styles.track}>
        <View testID="Histogram Bar" style={[styles.bar, { width: `${percentage}%` }]} />
      </View>
      <ScaledText style={[styles.count, { width: countWidth }]}>{count}</ScaledText>
    </View>
  );
}

const barHeight = scale(24);

const styles = StyleSheet.create({
  histogram: { gap: scale(8) },
  row: { flexDirection: 'row', alignItems: 'center' },
  stars: { height: barHeight },
  track: {
    flex: 1,
    height: barHeight,
    marginHorizontal: scale(16),
    overflow: 'hidden',
    borderRadius: scale(4),
    backgroundColor: palette.lightGray,
  },
  bar: { height: '100%', backgroundColor: palette.orvaneYellow },
  count: { ...typography.smallLabel, textAlign: 'right' },
});
