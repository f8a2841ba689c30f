import { StyleSheet } from 'react-native';
import { ownSize } from '@/ui/base/ownSize';
import { palette } from '@/ui/base/palette';
import { cardShadow, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';

export const cardIconSize = { imageWidth: scale(20), imageHeight: scale(16) };

/** What the cards and rows of the payment section share. */
export const paymentStyles = StyleSheet.create({
  card: {
    marginHorizontal: scale(16),
    // Always there, so that `missing` moves nothing.
    borderWidth: 1,
    borderColor: palette.pure,
    borderRadius: scale(8),
    backgroundColor: palette.pure,
    ...cardShadow,
  },
  missing: { borderColor: palette.darkRed },
  radio: { ...ownSize, minHeight: scale(52), paddingVertical: scale(4), paddingHorizontal: scale(8) },
  radioLabel: { ...typography.small, flexShrink: 1, lineHeight: scale(22) },
  radioLabelIcon: { marginHorizontal: scale(8) },
  inactive: { color: palette.lighterVoid },
});
