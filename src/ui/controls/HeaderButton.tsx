import { StyleSheet } from 'react-native';
import { palette } from '../base/palette';
import { scale } from '../base/scale';
import { typography } from '../base/typography';
import { CenteredButton } from './CenteredButton';
import type { TextButtonProps } from './TextButton';

type Props = Omit<TextButtonProps, 'children' | 'style'> & { label: string };

/** The text button at the right of a screen's header, such as "Cancel". */
export const HeaderButton = ({ label, textStyle, ...rest }: Props) => (
  <CenteredButton
    accessibilityLabel={label}
    {...rest}
    style={styles.button}
    textStyle={[styles.text, textStyle]}
  >
    {label}
  </CenteredButton>
);

const styles = StyleSheet.create({
  button: { minHeight: scale(48), paddingHorizontal: scale(8) },
  text: { ...typography.labelDemi, color: palette.orvaneRed },
});
