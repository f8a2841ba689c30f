import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { ownSize } from '@/ui/base/ownSize';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { RadioButton } from '@/ui/controls/RadioButton';

interface Props {
  label: string;
  checked: boolean;
  onPress: () => void;
  /** A block fills its row; tags share theirs. */
  shape: 'block' | 'tag';
  accessibilityRole?: 'radio' | 'checkbox';
}

/** One choice of a form's field: grey, and inverted when chosen. */
export const ChoiceButton = ({ shape, ...rest }: Props) => (
  <RadioButton
    {...rest}
    withoutIcon
    accessibilityLabel={rest.label}
    buttonStyle={[styles.button, styles[shape]]}
    checkedButtonStyle={styles.checked}
    textStyle={styles.label}
    checkedTextStyle={styles.checkedLabel}
  />
);

/** For the view that holds the buttons of a shape. */
export const choiceListStyles: Record<Props['shape'], StyleProp<ViewStyle>> = StyleSheet.create({
  block: { gap: scale(8) },
  tag: { flexDirection: 'row', flexWrap: 'wrap', gap: scale(8) },
});

const styles = StyleSheet.create({
  button: {
    ...ownSize,
    justifyContent: 'center',
    paddingVertical: scale(8),
    paddingHorizontal: scale(16),
    backgroundColor: palette.lightGray,
  },
  block: { minHeight: scale(48), borderRadius: scale(8) },
  tag: { minHeight: scale(40), maxWidth: '100%', borderRadius: scale(20) },
  checked: { backgroundColor: palette.orvaneVoid },
  label: { ...ownSize, flexShrink: 1, textAlign: 'center' },
  checkedLabel: { color: palette.pure },
});
