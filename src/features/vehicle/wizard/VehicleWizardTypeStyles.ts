import { StyleSheet } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { scaleFont } from '@/ui/base/scaleFont';

export const VehicleWizardTypeStyles = StyleSheet.create({
  title: {
    marginTop: scale(16),
    fontSize: scaleFont(20),
    fontWeight: FontWeight.Demi,
    lineHeight: scale(28),
    color: palette.orvaneVoid,
  },
});
