import type { StyleProp, ViewStyle } from 'react-native';
import { callPhone } from '@/core/actions/contactUtils';
import { ScaledText } from '@/ui/base/ScaledText';
import { Icon } from '@/ui/controls/Icon';
import { TextButton } from '@/ui/controls/TextButton';
import { PhoneIcon } from '@/ui/icons/storeIcons';
import { actionIconSize, storeActionStyles as styles } from './storeActionStyles';

interface Props {
  phone: string;
  hideLabel?: boolean;
  /** Runs before the call. */
  onClick?: () => void;
  style?: StyleProp<ViewStyle>;
}

export const CallPhoneButton = ({ phone, hideLabel = false, onClick, style }: Props) => (
  <TextButton
    accessibilityLabel="Call Store"
    testID="Call Button"
    onPress={() => {
      onClick?.();
      callPhone(phone);
    }}
    style={[styles.button, !hideLabel && styles.wide, style]}
  >
    <Icon Image={PhoneIcon} imageSize={actionIconSize} />
    {!hideLabel && (
      <ScaledText maxFontSizeScaleFactor={1.25} style={styles.label}>
        Call
      </ScaledText>
    )}
  </TextButton>
);
