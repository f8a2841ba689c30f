/*
 * Draws a bar with rounded top corners around a single button. The label is taken out of the props
 * and the rest go to the button as they are, so pressing, loading and disabling stay with the
 * caller.
 */
import { StyleSheet, View } from 'react-native';
import { ownSize } from '@/ui/base/ownSize';
import { palette } from '@/ui/base/palette';
import { footerShadow, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { TouchableBlock } from '@/ui/controls/TouchableBlock';

interface Props {
  label: string;
  onPress: () => void;
  isLoading?: boolean;
  disabled?: boolean;
}

/** The footer of a checkout form, with its one action. */
export function FooterButton({ label, ...button }: Props) {
  return (
    <View style={styles.bar}>
      <TouchableBlock
        {...button}
        rounded
        label={label}
        accessibilityLabel={label}
        aria-busy={button.isLoading}
        style={styles.button}
        textStyle={styles.label}
      />
    </View>
  );
}

/**
 * The button is 343 scaled units wide, but `maxWidth` lets it shrink with a narrower bar.
 */
const styles = StyleSheet.create({
  bar: {
    ...footerShadow,
    alignItems: 'center',
    padding: scale(16),
    borderTopLeftRadius: scale(16),
    borderTopRightRadius: scale(16),
    backgroundColor: palette.pure,
  },
  button: { ...ownSize, width: scale(343), maxWidth: '100%' },
  label: { ...typography.smallLabelDemi, color: palette.black },
});
