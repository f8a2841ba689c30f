import { StyleSheet } from 'react-native';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';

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
  label: typography.labelDemi,
});
