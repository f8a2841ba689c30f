import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { ownSize } from '../base/ownSize';
import { palette } from '../base/palette';
import { roundedFooterStyle, scale } from '../base/scale';
import { typography } from '../base/typography';
import { TouchableBlock } from './TouchableBlock';

interface Props {
  label: string;
  accessibilityLabel?: string;
  onPress: () => void;
  isLoading?: boolean;
  disabled?: boolean;
  textStyle?: StyleProp<TextStyle>;
}

/** A screen's footer with its one action. */
export const FooterButton = ({ label, textStyle, ...button }: Props) => (
  <View style={styles.bar}>
    <TouchableBlock
      accessibilityLabel={label}
      {...button}
      rounded
      label={label}
      aria-busy={button.isLoading}
      style={styles.button}
      textStyle={[styles.label, textStyle]}
    />
  </View>
);

const styles = StyleSheet.create({
  bar: {
    ...roundedFooterStyle,
    alignItems: 'center',
    padding: scale(16),
  },
  button: { ...ownSize, width: scale(343), maxWidth: '100%' },
  label: { ...typography.smallLabelDemi, color: palette.black },
});
