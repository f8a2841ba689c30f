import { memo } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { countOf } from '@/core/texts/countOf';
import { ScaledText } from '../base/ScaledText';
import { scale } from '../base/scale';
import { typography } from '../base/typography';
import { Stars } from './Stars';

interface Props {
  /** 0 to 5. */
  rating?: number;
  reviewsCount: number;
  /** Adds "reviews" after the count. */
  withReviewsLabel?: boolean;
  /** Puts the bare count in brackets. */
  inBrackets?: boolean;
  starSize?: number;
  componentStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** A star rating with its review count. */
export const Rating = memo(function Rating({
  rating,
  reviewsCount,
  withReviewsLabel = false,
  inBrackets = false,
  starSize,
  componentStyle,
  textStyle,
}: Props) {
  let label = inBrackets ? `(${reviewsCount})` : String(reviewsCount);
  if (withReviewsLabel) {
    label = reviewsCount === 0 ? 'No reviews' : countOf(reviewsCount, 'review');
  }
  return (
    <View accessible style={[styles.row, componentStyle]}>
      <Stars accessible={false} rating={rating} starSize={starSize} />
      <ScaledText
        accessibilityLabel={`${countOf(reviewsCount, 'review')} `}
        style={[styles.label, textStyle]}
      >
        {label}
      </ScaledText>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  label: { ...typography.captionLabel, marginLeft: scale(5) },
});
