import type { ViewStyle } from 'react-native';
import { palette } from '@/ui/base/palette';
import { cardShadow, scale } from '@/ui/base/scale';

/** The white card behind the cart's lines, messages and panels. */
export const cartCardFrame: ViewStyle = {
  marginHorizontal: scale(16),
  borderRadius: scale(8),
  backgroundColor: palette.pure,
  ...cardShadow,
};
