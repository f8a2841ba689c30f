import { StyleSheet } from 'react-native';
import { Font, FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { scaleFont } from '@/ui/base/scaleFont';

export const VehicleWizardStyles = StyleSheet.create({
  contentContainer: { flex: 1, backgroundColor: palette.pure },
  view: { paddingHorizontal: scale(16), paddingTop: scale(16), gap: scale(8) },
  padder: { flex: 0, flexBasis: 'auto' },
  label: {
    marginTop: scale(16),
    paddingHorizontal: scale(16),
    fontSize: scaleFont(14),
    fontFamily: Font.FuturaPTCond,
    lineHeight: scale(20),
    textTransform: 'uppercase',
    color: palette.mediumVoid,
  },
  description: {
    paddingHorizontal: scale(16),
    paddingBottom: scale(16),
    fontSize: scaleFont(24),
    fontWeight: FontWeight.Demi,
    lineHeight: scale(32),
    color: palette.orvaneVoid,
  },
});
