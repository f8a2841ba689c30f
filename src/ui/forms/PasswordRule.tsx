import { StyleSheet, View } from 'react-native';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { scale } from '../base/scale';
import { typography } from '../base/typography';
import { Icon } from '../controls/Icon';
import { CheckmarkCircleOutlined, CheckmarkCircleOutlinedDisabled } from '../icons/commonIcons';

const PasswordRuleIconSize = scale(13);

interface Props {
  children: string;
  valid: boolean;
  /** The field has lost the focus, so a broken rule turns red. */
  passwordFieldBlurred: boolean;
}

const RenderIcon = (valid: boolean) => (
  <Icon
    Image={valid ? CheckmarkCircleOutlined : CheckmarkCircleOutlinedDisabled}
    imageSize={PasswordRuleIconSize}
  />
);

const getColor = ({ valid, passwordFieldBlurred }: Omit<Props, 'children'>) => {
  if (valid) return palette.orvaneGreen;
  return passwordFieldBlurred ? palette.orvaneRed : palette.orvaneVoid;
};

/** One of the rules under a password field. */
export function PasswordRule({ children, ...state }: Props) {
  return (
    <View style={styles.row}>
      <View style={styles.icon}>{RenderIcon(state.valid)}</View>
      <ScaledText style={[styles.text, { color: getColor(state) }]}>{children}</ScaledText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginBottom: scale(8) },
  icon: { marginLeft: scale(17), marginRight: scale(9) },
  text: { ...typography.captionLabel, flex: 1 },
});
