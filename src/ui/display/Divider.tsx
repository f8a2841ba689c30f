import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { FontWeight } from '../base/fontFaces';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { scale } from '../base/scale';
import { typography } from '../base/typography';

interface Props {
  /** Splits the line in two. */
  label?: string;
  style?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
}

export function Divider({ label, style, labelStyle }: Props) {
  return (
    <View style={[styles.row, style]}>
      <View style={styles.line} />
      {label && <ScaledText style={[styles.label, labelStyle]}>{label}</ScaledText>}
      <View style={styles.line} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { alignSelf: 'stretch', flexDirection: 'row' },
  line: { flex: 1, alignSelf: 'center', height: scale(1), backgroundColor: palette.lightGray },
  label: {
    ...typography.smallLabel,
    alignSelf: 'center',
    marginHorizontal: scale(10),
    fontWeight: FontWeight.Book,
    color: palette.darkGray,
  },
});
