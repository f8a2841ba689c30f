import { StyleSheet } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';

export const VehicleWizardTypeStyles = StyleSheet.create({
  title: { ...typography.title, marginTop: scale(16), fontWeight: FontWeight.Demi },
});
