import { StyleSheet } from 'react-native';
import { Font, FontWeight } from '@/ui/base/fontFaces';
import { ownSize } from '@/ui/base/ownSize';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';

export const VehicleWizardStyles = StyleSheet.create({
  contentContainer: { flex: 1, backgroundColor: palette.pure },
  view: { paddingHorizontal: scale(16), paddingTop: scale(16), gap: scale(8) },
  padder: ownSize,
  label: {
    ...typography.small,
    marginTop: scale(16),
    paddingHorizontal: scale(16),
    fontFamily: Font.FuturaPTCond,
    textTransform: 'uppercase',
    color: palette.mediumVoid,
  },
  description: {
    ...typography.headline,
    paddingHorizontal: scale(16),
    paddingBottom: scale(16),
    fontWeight: FontWeight.Demi,
  },
});
