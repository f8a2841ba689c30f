import type { ViewStyle } from 'react-native';
import { palette } from '@/ui/base/palette';
import { cardShadow, scale } from '@/ui/base/scale';

/** The white card that the cart's lines, messages and panels are drawn on. */
export const cartCardFrame: ViewStyle = {
  marginHorizontal: scale(16),
  borderRadius: scale(8),
  backgroundColor: palette.pure,
  ...cardShadow,
};
