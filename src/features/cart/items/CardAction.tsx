import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { TextButton } from '@/ui/controls/TextButton';

interface Props {
  label: string;
  onPress: () => void;
  accessibilityHint?: string;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** An underlined text button at the foot of a card. */
export const CardAction = ({ label, style, textStyle, ...button }: Props) => (
  <TextButton
    {...button}
    textProps={{ maxFontSizeScaleFactor: 1.2 }}
    style={[styles.button, style]}
    textStyle={[styles.label, textStyle]}
  >
    {label}
  </TextButton>
);

const styles = StyleSheet.create({
  button: { justifyContent: 'center', minHeight: scale(44), paddingHorizontal: scale(8) },
  label: { ...typography.small, textAlign: 'center', textDecorationLine: 'underline' },
});
