import type { ViewStyle } from 'react-native';
import { scale, shadow } from '@/ui/base/scale';

export const slideHeight = scale(128);
export const slideRadius = scale(8);
export const slideGap = scale(12);

/** The frame that all cards of a carousel share. It doesn't clip: that would cut off the shadow on iOS. */
export const slideFrame: ViewStyle = {
  flexDirection: 'row',
  height: slideHeight,
  borderRadius: slideRadius,
  ...shadow,
};
