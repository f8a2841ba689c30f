import { StyleSheet } from 'react-native';
import { palette } from '../base/palette';
import { generateHitSlop, scale, shadow } from '../base/scale';
import { defaultInputPadding } from './SimpleInput';

export const sddZipWarningHipSlop = generateHitSlop(scale(5));

export const styles = StyleSheet.create({
  address: { paddingRight: scale(35) },
  clearIconStyle: { right: defaultInputPadding },
  suggestionsContainer: {
    ...shadow,
    marginBottom: scale(8),
    borderRadius: scale(8),
    backgroundColor: palette.pure,
  },
  rightActionComponent: { right: scale(8) },
  required: { marginTop: -scale(8), marginBottom: scale(8) },
});
