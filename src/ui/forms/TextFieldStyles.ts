import { StyleSheet } from 'react-native';
import { FontWeight } from '../base/fontFaces';
import { palette } from '../base/palette';
import { outlinedBox, scale } from '../base/scale';
import { typography } from '../base/typography';

/** The space under a field. */
export const defaultMarginBottom = scale(8);

const sheet = StyleSheet.create({
  // A line is taller than its place: Android cuts off what sticks out of it, such as the tail of a "y".
  label: { ...typography.smallBold, marginVertical: -scale(3) },
});
export const labelStyles = sheet.label;

export const styles = StyleSheet.create({
  marginBottom: { marginBottom: defaultMarginBottom },
  labelRow: { flexDirection: 'row', alignItems: 'center' },
  labelIcon: { marginLeft: scale(4) },
  star: { color: palette.darkRed },
  inputRow: { marginTop: scale(8) },
  input: {
    ...typography.smallLabel,
    ...outlinedBox,
    height: scale(48),
  },
  invalid: { borderColor: palette.orvaneRed },
  icon: { position: 'absolute', top: 0, bottom: 0, left: scale(18), zIndex: 1, justifyContent: 'center' },
  iconIntersection: { paddingLeft: scale(46) },
  rightAction: { position: 'absolute', top: 0, bottom: 0, right: scale(32), justifyContent: 'center' },
  // Keeps the text from running under the right action.
  besideRightAction: { paddingRight: scale(32 + 24 + 8) },
  besideClearButton: { paddingRight: scale(12 + 13 + 8) },
  clearButton: { position: 'absolute', top: 0, bottom: 0, right: scale(12) },
  helperText: { ...typography.captionLabel, fontWeight: FontWeight.Bold, color: palette.mediumVoid },
});
