import { StyleSheet, View } from 'react-native';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { useTask } from '@/core/streams/useTask';
import { defaultErrorMessage } from '@/core/texts/extractErrorMessage';
import { ToastService } from '@/core/toasts/ToastService';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { Touchable } from '@/ui/controls/Touchable';
import { PhoneIcon } from '@/ui/icons/storeIcons';
import { TextMessageIcon } from '@/ui/icons/supportIcons';
import { Heading } from '../signIn/Heading';
import { identityStyles } from '../signIn/identityStyles';
import type { LoginMethod } from './EnterCode';
import { PasswordResetContainer } from './PasswordResetContainer';
import { PHONE_ICON_SIZE, PhoneNumber } from './PhoneNumber';

const choices = [
  { method: 'call', label: 'Phone Call', icon: PhoneIcon },
  { method: 'message', label: 'Text Message', icon: TextMessageIcon },
] as const;

/** Asks how the code should reach the account's phone, and sends it. */
export function ChooseTextOrCall() {
  const { email, maskedPhoneNumber } = useRouteParams('PasswordResetChooseMethod');
  const [run, isLoading] = useTask();
  if (!email || !maskedPhoneNumber) throw new Error('Either an email or a phone number was not provided');

  const sendCode = (loginMethod: LoginMethod) =>
    run(() => APIClient.auth.getLoginCode({ logonId: email, transferMethod: loginMethod }), {
      next: ({ challengeId }) =>
        NavigationService.navigate(
          Routes.PasswordResetEnterCode({ challengeId, loginMethod, maskedPhoneNumber, email }),
        ),
      error: (error) => {
        logger.error('Error choosing transfer method', { error });
        ToastService.showErrorToast(defaultErrorMessage);
      },
    });

  return (
    <PasswordResetContainer isLoading={isLoading}>
      <Heading>Phone Number Validation</Heading>
      <ScaledText style={identityStyles.text}>
        We will send a 6-digit verification code to the phone number associated with your account. How would
        you like to receive the verification code?
      </ScaledText>
      <PhoneNumber phoneNumber={maskedPhoneNumber} />
      <View style={styles.choices}>
        {choices.map(({ method, label, icon }) => (
          <Touchable key={method} onPress={() => sendCode(method)} style={styles.choice}>
            <Icon Image={icon} imageSize={PHONE_ICON_SIZE} />
            <ScaledText style={styles.label}>{label}</ScaledText>
          </Touchable>
        ))}
      </View>
    </PasswordResetContainer>
  );
}

const styles = StyleSheet.create({
  choices: { flexDirection: 'row', justifyContent: 'space-evenly', gap: scale(8) },
  choice: {
    flexShrink: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: scale(12),
    width: scale(164),
    height: scale(160),
    borderWidth: scale(2),
    borderColor: palette.lightGray,
    borderRadius: scale(8),
  },
  label: { ...typography.small, textAlign: 'center' },
});
