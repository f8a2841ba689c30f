import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { ScaledText } from '../base/ScaledText';
import { scale } from '../base/scale';
import { typography } from '../base/typography';
import { useStyles } from '../base/useStyles';
import { dotSize } from './dotSize';
import { getStatusColor } from './getStatusColor';

interface Props {
  status: string;
  textStyle?: StyleProp<TextStyle>;
  /** The dot's style; its colour comes from the status. */
  symbolStyle?: StyleProp<ViewStyle>;
}

/** An order's status. */
export function Status({ status, textStyle, symbolStyle }: Props) {
  const { styles } = useStyles(createStyles);
  return (
    <View style={styles.row}>
      <View style={[styles.dot, symbolStyle, { backgroundColor: getStatusColor(status) }]} />
      <ScaledText accessibilityLabel={`Order Status ${status}`} style={[styles.text, textStyle]}>
        {status.toUpperCase()}
      </ScaledText>
    </View>
  );
}

const createStyles = ({ fontSizeScaleFactor }: { fontSizeScaleFactor: number }) =>
  StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'flex-start' },
    dot: {
      width: dotSize,
      height: dotSize,
      // Centres the dot on the first line.
      marginTop: (fontSizeScaleFactor * scale(20) - dotSize) / 2,
      borderRadius: dotSize / 2,
    },
    text: { ...typography.captionBold, marginLeft: scale(8), lineHeight: scale(20) },
  });
