import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { countOf } from '@/core/texts/countOf';
import { scale } from '../base/scale';
import { TextButton } from '../controls/TextButton';
import { StarRatingIconGray, StarRatingIconYellow } from '../icons/shopIcons';

const defaultStarSize = scale(11);

interface Props {
  /** 0 to 5; a fraction fills its star in part. */
  rating?: number;
  starSize?: number;
  containerStyle?: StyleProp<ViewStyle>;
  /** Turns the stars into buttons. Pressing the current rating again passes 0. */
  onPress?: (rating: number) => void;
  buttonStyle?: StyleProp<ViewStyle>;
}

/** A rating of up to five stars, read-only or editable. */
export const Stars = memo(function Stars({
  rating = 0,
  starSize = defaultStarSize,
  containerStyle,
  onPress,
  buttonStyle,
}: Props) {
  const shown = Math.min(Math.max(0, rating), 5);
  return (
    <View
      accessible={!onPress}
      role={onPress ? 'group' : 'img'}
      accessibilityLabel={countOf(rating, 'star')}
      style={[styles.row, { height: 2 * starSize }, containerStyle]}
    >
      {[1, 2, 3, 4, 5].map((place) => {
        const star = <SingleStar fill={100 * Math.min(Math.max(0, shown - place + 1), 1)} size={starSize} />;
        if (!onPress) {
          return (
            <View key={place} style={[styles.star, buttonStyle]}>
              {star}
            </View>
          );
        }
        const value = place === shown ? 0 : place;
        return (
          <TextButton
            key={place}
            accessibilityLabel={getStarLabel(value)}
            onPress={() => onPress(value)}
            style={[styles.star, buttonStyle]}
          >
            {star}
          </TextButton>
        );
      })}
    </View>
  );
});

const getStarLabel = (value: number) => `Set ${countOf(value, 'star')}${value === 5 ? '' : ' and up'} rating`;

/** `fill` is in percent. */
function SingleStar({ fill, size }: { fill: number; size: number }) {
  const width = Math.round(fill * size) / 100;
  return (
    <View style={{ width: size, height: size }}>
      {fill < 100 && <StarRatingIconGray width={size} height={size} />}
      {width > 0 && (
        <View style={[styles.filled, { width }]}>
          <StarRatingIconYellow width={size} height={size} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  star: { marginHorizontal: scale(1.5) },
  filled: { position: 'absolute', top: 0, left: 0, overflow: 'hidden' },
});
