import type { ViewStyle } from 'react-native';
import { palette } from '@/ui/base/palette';
import { castShadow, scale } from '@/ui/base/scale';

/**
 * The background of a product card and of its placeholder. The shadow is small, because a list scrolls many
 * of them.
 */
export const productCardFrame: ViewStyle = {
  marginHorizontal: scale(16),
  marginVertical: scale(4),
  borderRadius: scale(8),
  backgroundColor: palette.pure,
  ...castShadow({ elevation: 3, offsetY: 2, radius: 5, opacity: 0.2 }),
};
