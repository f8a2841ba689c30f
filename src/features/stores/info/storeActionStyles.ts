import { StyleSheet } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { scaleFont } from '@/ui/base/scaleFont';

export const actionIconSize = scale(18);

export const storeActionStyles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: scale(12),
    minWidth: scale(48),
    height: scale(48),
    borderRadius: scale(8),
    backgroundColor: palette.lightGray,
  },
  wide: { flex: 1 },
  label: { fontSize: scaleFont(16), fontWeight: FontWeight.Demi, color: palette.orvaneVoid },
});
