import { StyleSheet } from 'react-native';
import { ownSize } from '@/ui/base/ownSize';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { TouchableBlock } from '@/ui/controls/TouchableBlock';

interface Props {
  label: string;
  tone: 'light' | 'dark';
  onPress: () => void;
}

/** A full-width button at the end of the reviews or the questions on a product's details. */
export const BlockButton = ({ label, tone, onPress }: Props) => (
  <TouchableBlock
    rounded
    label={label}
    onPress={onPress}
    style={[styles.button, styles[tone]]}
    textStyle={tone === 'dark' && styles.darkLabel}
  />
);

const styles = StyleSheet.create({
  button: { ...ownSize, marginTop: scale(16) },
  light: { backgroundColor: palette.lightGray },
  dark: { backgroundColor: palette.orvaneVoid },
  darkLabel: { color: palette.pure },
});
