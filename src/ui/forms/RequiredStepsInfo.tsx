import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { Font } from '../base/fontFaces';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { typography } from '../base/typography';

/** Explains the asterisks in a form. */
export function RequiredStepsInfo({ style }: { style?: StyleProp<TextStyle> }) {
  return <ScaledText style={[styles.text, style]}>* Required Step</ScaledText>;
}

const styles = StyleSheet.create({
  text: { ...typography.caption, fontFamily: Font.FuturaPT, textAlign: 'right', color: palette.darkRed },
});
