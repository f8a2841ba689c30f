/*
 * Renders a section's title as one accessible header. The outer view carries the spoken label, so
 * "Payment" is announced as "Payment Heading", and a caller's `textStyle` comes last in the list
 * and overrides the default text style.
 */
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';

/** The heading of a section of the checkout. */
export function SectionTitle({ text, textStyle }: { text: string; textStyle?: StyleProp<TextStyle> }) {
  return (
    <View accessible accessibilityRole="header" accessibilityLabel={`${text} Heading`} style={styles.row}>
      <ScaledText style={[styles.text, textStyle]}>{text}</ScaledText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingHorizontal: scale(16) },
  text: {
    ...typography.subtitle,
    flexShrink: 1,
    lineHeight: scale(26),
    marginTop: scale(16),
    marginBottom: scale(12),
  },
});
