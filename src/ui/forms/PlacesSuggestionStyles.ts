import { StyleSheet } from 'react-native';
import { FontWeight } from '../base/fontFaces';
import { palette } from '../base/palette';
import { scale } from '../base/scale';
import { scaleFont } from '../base/scaleFont';

export const styles = StyleSheet.create({
  suggestion: {
    fontSize: scaleFont(16),
    fontWeight: FontWeight.Book,
    lineHeight: scale(24),
    color: palette.orvaneVoid,
  },
});
