import { StyleSheet } from 'react-native';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';

export const refinementStyles = StyleSheet.create({
  section: { marginHorizontal: scale(16) },
  lineAbove: { borderTopWidth: scale(1), borderTopColor: palette.gray },
  lineBelow: { borderBottomWidth: scale(1), borderBottomColor: palette.lightGray },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: scale(8),
    minHeight: scale(48),
    paddingVertical: scale(8),
  },
});
