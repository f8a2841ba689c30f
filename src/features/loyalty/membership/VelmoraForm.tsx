import { VelmoraFlowType, VelmoraTransferMethod } from '@client/contract/customer/loyaltyEnums';
import { useState } from 'react';
import { Keyboard, StyleSheet } from 'react-native';
import { concat, defer, EMPTY } from 'rxjs';
import { logger } from '@/core/api/logger';
import { useUserProfile } from '@/core/api/useUserProfile';
import { ReferenceKey } from '@/core/config/ReferenceKey';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { useFlag } from '@/core/flags/useFlag';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useFocusCheck } from '@/core/navigation/useFocusCheck';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { useActions } from '@/core/store/useActions';
import { useTask } from '@/core/streams/useTask';
import { updateUserProfile } from '@/core/thunks/identityActions';
import { verifyIdentity } from '@/core/thunks/velmoraActions';
import { ToastService } from '@/core/toasts/ToastService';
import { ErrorPlaceholder } from '@/ui/base/ErrorPlaceholder';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { ActionButton } from '@/ui/controls/ActionButton';
import { TextButton } from '@/ui/controls/TextButton';
import { CheckboxField } from '@/ui/forms/CheckboxField';
import { PhoneNumberField } from '@/ui/forms/PhoneNumberField';
import { useForm } from '@/ui/forms/useForm';
import { phoneValidator } from '@/ui/validation/formValidators';
import { flowStyles } from './flowStyles';
import { JoinVelmoraLayout } from './JoinVelmoraLayout';
import { ReferenceLink } from './ReferenceLink';

const actions = { updateUserProfile, verifyIdentity };
const phoneChecks = [phoneValidator];

/** Confirms the mobile number and has a code sent to it. */
export function VelmoraForm() {
  const { flowType, showSkipButton } = useRouteParams('VelmoraForm');
  const isJoining = flowType === VelmoraFlowType.JOIN;
  const offersTexts = useFlag<boolean>(LaunchDarklyFlags.EnableReceiveTextNotifications, false);
  const user = useUserProfile();
  const stored = { phoneNumber: user?.phone ?? '', optIn: user?.receiveSMSPreference ?? false };
  const { useField, onSubmit } = useForm(stored);
  const phoneField = useField('phoneNumber', phoneChecks);
  const optInField = useField('optIn');
  const store = useActions(actions);
  const isInFront = useFocusCheck();
  const [run, isBusy] = useTask();
  const [hasFailed, setHasFailed] = useState(false);

  const requestCode = ({ phoneNumber, optIn }: typeof stored) => {
    const isChanged = phoneNumber !== stored.phoneNumber || optIn !== stored.optIn;
    // The code goes to the account's number, so that has to be saved first.
    const saveAndVerify = () =>
      concat(
        isChanged ? store.updateUserProfile({ phone: phoneNumber, receiveSMSPreference: optIn }) : EMPTY,
        defer(() => store.verifyIdentity({ flowType, transferMethod: VelmoraTransferMethod.MESSAGE })),
      );
    run(saveAndVerify, {
      complete: () => {
        if (isInFront()) NavigationService.navigate(Routes.VelmoraVerification({ flowType, showSkipButton }));
      },
      error: (error) => {
        logger.error('Error when trying to verify user via SMS in Velmora Join Flow', error);
        setHasFailed(true);
      },
    });
  };
  const submit = () => {
    Keyboard.dismiss();
    setHasFailed(false);
    onSubmit(requestCode);
  };

  return (
    <JoinVelmoraLayout showSkipButton={showSkipButton}>
      <ScaledText accessibilityRole="header" style={flowStyles.headline}>
        {isJoining ? 'Join Velmora' : 'Connect Velmora'}
      </ScaledText>
      <ScaledText style={flowStyles.text}>
        We'll send a verification code to your phone via text message.
      </ScaledText>
      {hasFailed && (
        <ErrorPlaceholder
          errorMessage="Something went wrong, please check the number and try again."
          style={flowStyles.error}
        />
      )}
      <PhoneNumberField field={phoneField} label="Mobile Number" noMarginBottom privacy="encrypt" />
      {offersTexts && (
        <CheckboxField field={optInField} label="Send rewards and coupons to my mobile number" />
      )}
      <ActionButton disabled={isBusy} onPress={submit}>
        {isBusy ? 'Loading' : 'Join Now'}
      </ActionButton>
      {!isJoining && (
        <TextButton onPress={() => ToastService.showComingSoonToast()} textStyle={styles.landline}>
          I used a landline number to sign up
        </TextButton>
      )}
      {offersTexts && <TextConsent />}
    </JoinVelmoraLayout>
  );
}

function TextConsent() {
  return (
    <ScaledText style={flowStyles.smallPrint}>
      {
        'By choosing to receive text messages, the customer agrees to receive auto-dialed text messages from Orvane Auto Parts relating to Velmora Rewards. Message and data rates may apply. Reward and reminder messages will be sent based on qualified rewards earned. See '
      }
      <ReferenceLink reference={ReferenceKey.TERMS_VELMORA} accessibilityLabel="Velmora Terms">
        Terms and Conditions
      </ReferenceLink>
      {' and '}
      <ReferenceLink reference={ReferenceKey.PRIVACY_POLICY} accessibilityLabel="Privacy Policy">
        Privacy Policy
      </ReferenceLink>
    </ScaledText>
  );
}

const styles = StyleSheet.create({
  landline: {
    ...typography.small,
    paddingVertical: scale(8),
    textAlign: 'center',
    textDecorationLine: 'underline',
    color: palette.lightBlue,
  },
});
