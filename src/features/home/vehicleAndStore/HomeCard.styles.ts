import type { ViewStyle } from 'react-native';
import { palette } from '@/ui/base/palette';
import {
  homeScreenComponentBottomOffset,
  homeScreenComponentTopOffset,
  scale,
  shadow,
} from '@/ui/base/scale';

/** The frame that a card shares with its skeleton. */
export const cardFrame: ViewStyle = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: scale(8),
  marginTop: homeScreenComponentTopOffset,
  marginBottom: homeScreenComponentBottomOffset,
  marginHorizontal: scale(8),
  paddingLeft: scale(8),
  paddingRight: scale(12),
  borderRadius: scale(8),
  backgroundColor: palette.pure,
  ...shadow,
};

export function getContainerMinHeight(fontSizeScaleFactor: number) {
  if (fontSizeScaleFactor > 1.25) return scale(76);
  return scale(fontSizeScaleFactor > 1 ? 68 : 56);
}
