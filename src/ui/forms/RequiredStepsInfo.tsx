import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { Font } from '../base/fontFaces';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { scale } from '../base/scale';
import { scaleFont } from '../base/scaleFont';

/** Tells what the stars of a form mean. */
export function RequiredStepsInfo({ style }: { style?: StyleProp<TextStyle> }) {
  return <ScaledText style={[styles.text, style]}>* Required Step</ScaledText>;
}

const styles = StyleSheet.create({
  text: {
    fontSize: scaleFont(12),
    fontFamily: Font.FuturaPT,
    lineHeight: scale(16),
    textAlign: 'right',
    color: palette.darkRed,
  },
});
