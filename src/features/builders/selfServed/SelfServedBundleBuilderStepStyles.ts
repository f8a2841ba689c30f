import { StyleSheet } from 'react-native';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';

/** The frames of a step's cards. Every card has one of the same width, so that choosing a product moves nothing. */
export const SelfServedBundleBuilderStepStyles = StyleSheet.create({
  unselected: { borderWidth: scale(2), borderColor: palette.transparent, overflow: 'hidden' },
  selected: { borderColor: palette.orvaneYellow },
  quantityUnavailable: { borderColor: palette.darkRed },
});
