import { StyleSheet } from 'react-native';
import { palette } from '@/ui/base/palette';
import { generateHitSlop, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { defaultMarginBottom } from '@/ui/forms/TextFieldStyles';

export const placeholderColor = palette.mediumVoid;
export const creditCardSize = { imageWidth: scale(20), imageHeight: scale(16) };
export const cameraIconHitSlop = generateHitSlop(scale(16));

const fieldTop = scale(8);
const fieldHeight = scale(48);
export const cameraIconSize = scale(20);

export const styles = StyleSheet.create({
  title: { ...typography.bodyDemi, marginVertical: scale(8) },
  requiredStep: { color: palette.darkRed },
  // Holds the field's place until it renders.
  numberRow: { minHeight: fieldTop + fieldHeight + 2 * defaultMarginBottom },
  input: { ...typography.label, borderRadius: scale(4) },
  numberInput: { paddingRight: scale(36) },
  camera: { position: 'absolute', top: fieldTop + (fieldHeight - cameraIconSize) / 2, right: scale(12) },

  // The read-only copy of the form
  bordered: {
    minHeight: fieldHeight,
    marginVertical: scale(8),
    paddingLeft: scale(14),
    borderWidth: scale(2),
    borderColor: palette.lightGray,
    borderRadius: scale(8),
  },
  row: { flexDirection: 'row', alignItems: 'center' },
  text: { ...typography.label, flexShrink: 1, color: palette.lighterVoid },
  icon: { marginRight: scale(10) },
});
