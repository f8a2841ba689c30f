import { StyleSheet } from 'react-native';
import { FontWeight } from '../base/fontFaces';
import { palette } from '../base/palette';
import { scale } from '../base/scale';
import { typography } from '../base/typography';

export const iconSize = scale(24);

export const styles = StyleSheet.create({
  container: { paddingHorizontal: scale(10) },
  row: { flexDirection: 'row', alignItems: 'center', paddingVertical: scale(12) },
  disabled: { opacity: 0.4 },
  text: { ...typography.bodyDemi, flex: 1, marginLeft: scale(10), color: palette.orvaneBlack },
  // For labels that callers render themselves.
  bold: { fontWeight: FontWeight.Bold },
  light: { color: palette.lightVoid },
});
