import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { FontWeight } from '../base/fontFaces';
import { ScaledText } from '../base/ScaledText';
import { typography } from '../base/typography';

interface Props {
  onPress?: () => void;
  children: string;
  style?: StyleProp<TextStyle>;
  accessibilityLabel?: string;
  /** Inside a text, phones let a screen reader press only links. */
  inText?: boolean;
}

/** Underlined text that acts as a button. */
export function LinkButton({
  onPress,
  children,
  style,
  accessibilityLabel = children,
  inText = false,
}: Props) {
  return (
    <ScaledText
      accessibilityRole={inText ? 'link' : 'button'}
      accessibilityLabel={accessibilityLabel}
      onPress={onPress}
      style={[styles.text, style]}
    >
      {children}
    </ScaledText>
  );
}

const styles = StyleSheet.create({
  text: { ...typography.label, fontWeight: FontWeight.Bold, textDecorationLine: 'underline' },
});
