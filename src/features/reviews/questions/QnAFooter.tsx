import { StyleSheet, View } from 'react-native';
import { footerShadow, scale } from '@/ui/base/scale';
import { ActionButton, type ActionButtonProps } from '@/ui/controls/ActionButton';
import { commonStyles } from '@/ui/display/commonStyles';

type Props = Pick<ActionButtonProps, 'disabled' | 'isLoading' | 'onPress'> & { label: string };

export const QnAFooter = ({ label, ...button }: Props) => (
  <View style={[commonStyles.pureBackground, styles.footer]}>
    <ActionButton fullWidth {...button}>
      {label}
    </ActionButton>
  </View>
);

const styles = StyleSheet.create({ footer: { ...footerShadow, padding: scale(16) } });
