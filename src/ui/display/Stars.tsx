import { memo } from 'react';
import { Platform, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { countOf } from '@/core/texts/countOf';
import { AccessibilityService } from '../base/AccessibilityService';
import { palette } from '../base/palette';
import { scale } from '../base/scale';
import { TextButton } from '../controls/TextButton';
import { StarRatingIconGray, StarRatingIconYellow, StarRow } from '../icons/shopIcons';

const defaultStarSize = scale(11);

interface Props {
  /** 0 to 5; a fraction fills its star in part. */
  rating?: number;
  starSize?: number;
  containerStyle?: StyleProp<ViewStyle>;
  /** Turns the stars into buttons. Pressing the current rating again passes 0. */
  onPress?: (rating: number) => void;
  buttonStyle?: StyleProp<ViewStyle>;
  /** Turn it off inside an element that is read as a whole: Android would read the stars after the rest. */
  accessible?: boolean;
}

/** A rating of up to five stars, read-only or editable. */
export const Stars = memo(function Stars({
  rating = 0,
  starSize = defaultStarSize,
  containerStyle,
  onPress,
  buttonStyle,
  accessible = !onPress,
}: Props) {
  const shown = Math.min(Math.max(0, rating), 5);
  return (
    <View
      accessible={accessible}
      // Phones leave out a view that only has a label. Of a rating to give, the chosen star tells it.
      collapsable={!!onPress}
      role={onPress ? 'group' : 'img'}
      accessibilityLabel={countOf(rating, 'star')}
      style={[styles.row, { height: 2 * starSize }, containerStyle]}
    >
      {!onPress && <FilledRow filled={shown} size={starSize} />}
      {onPress &&
        [1, 2, 3, 4, 5].map((place) => {
          const value = place === shown ? 0 : place;
          const Star = place <= shown ? StarRatingIconYellow : StarRatingIconGray;
          return (
            <TextButton
              key={place}
              accessibilityLabel={getStarLabel(value)}
              // Never undefined: Android would go on reading the old value.
              accessibilityValue={{ text: value ? '' : `${countOf(place, 'star')} selected` }}
              onPress={() => {
                onPress(value);
                // An iPhone reads the button's new value by itself.
                if (Platform.OS === 'android') AccessibilityService.announce(countOf(value, 'star'));
              }}
              style={[styles.star, buttonStyle]}
            >
              <Star width={starSize} height={starSize} />
            </TextButton>
          );
        })}
    </View>
  );
});

const getStarLabel = (value: number) => `Set ${countOf(value, 'star')}${value === 5 ? '' : ' and up'} rating`;

const gap = scale(3);

/** `filled` counts the yellow stars; the last of them may be one in part. */
function FilledRow({ filled, size }: { filled: number; size: number }) {
  const whole = Math.floor(filled);
  const width = whole * (size + gap) + Math.round((filled - whole) * 100 * size) / 100;
  return (
    <View style={styles.star}>
      <StarRow size={size} gap={gap} color={palette.grayer} skipped={whole} />
      {width > 0 && (
        <View style={[styles.filled, { width }]}>
          <StarRow size={size} gap={gap} color={palette.orvaneYellow} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  star: { marginHorizontal: gap / 2 },
  filled: { position: 'absolute', top: 0, left: 0, overflow: 'hidden' },
});
