import { type ReactElement, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Observable } from 'rxjs';
import { ignoreLoggedError } from '@/core/streams/ignoreLoggedError';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { useTask } from '@/core/streams/useTask';
import { getFormattedNational } from '@/core/texts/phoneUtils';
import { ToastService } from '@/core/toasts/ToastService';
import type { PrivacyMode } from '@/platform/vendors/RecordingPrivacy';
import { smsUserConsent } from '@/platform/vendors/smsUserConsent';
import { ErrorPlaceholder } from '@/ui/base/ErrorPlaceholder';
import { FontWeight } from '@/ui/base/fontFaces';
import { PrivacyWrapper } from '@/ui/base/PrivacyWrapper';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { ActionButton } from '@/ui/controls/ActionButton';
import { TextButton } from '@/ui/controls/TextButton';
import { TextField } from '@/ui/forms/TextField';
import { useForm } from '@/ui/forms/useForm';
import { PhoneVerificationCodeValidator } from '@/ui/validation/formValidators';
import { Heading } from '../signIn/Heading';
import { identityStyles } from '../signIn/identityStyles';
import { PhoneNumber } from './PhoneNumber';

export type LoginMethod = 'message' | 'call';

interface Props {
  phone?: string;
  /** Shows `phone` as it is, instead of formatting it. */
  phoneIsMasked?: boolean;
  errorMessage?: string | ReactElement;
  errorPrivacy?: PrivacyMode;
  /** Called when the user edits or clears the code. */
  clearError?: () => void;
  loading?: boolean;
  initialLoginMethod?: LoginMethod;
  triggerVerification: (values: { verificationCode: string }) => void;
  /** Whether the user can switch between a text message and a call. */
  resetViaPhoneAvailable?: boolean;
  /** Has a new code sent. The owner logs and shows a failure itself. */
  resendCode: (method: LoginMethod) => Observable<unknown>;
}

const CODE_LENGTH = 6;
const codeChecks = [PhoneVerificationCodeValidator];

const descriptions: Record<LoginMethod, string> = {
  call: `Please enter the ${CODE_LENGTH} digit verification code sent to you by phone call.`,
  message: `We sent you a ${CODE_LENGTH} digit verification code by SMS message.`,
};

/** The form for a code sent to the user's phone, whatever it is for. */
export function EnterCode({
  phone,
  phoneIsMasked = false,
  errorMessage,
  errorPrivacy,
  clearError,
  loading = false,
  initialLoginMethod = 'message',
  triggerVerification,
  resetViaPhoneAvailable = false,
  resendCode,
}: Props) {
  const { form, useField, onSubmit, resetForm } = useForm({ verificationCode: '' });
  const code = useField('verificationCode', codeChecks);
  const [method, setMethod] = useState(initialLoginMethod);
  const [wasResent, setWasResent] = useState(false);

  useSmsCode((verificationCode) => {
    code.setValue(verificationCode);
    if (!PhoneVerificationCodeValidator(verificationCode)) triggerVerification({ verificationCode });
  });

  const [run, isSending] = useTask();
  const sendCode = (by: LoginMethod, onSent?: () => void) => {
    const start = () => {
      resetForm();
      setMethod(by);
      return resendCode(by);
    };
    run(start, { complete: onSent, error: ignoreLoggedError });
  };
  const resend = () =>
    sendCode('message', () => {
      setWasResent(true);
      ToastService.showInformativeToast('Code has been re-sent.');
    });
  const switchMethod = () => {
    if (resetViaPhoneAvailable) sendCode(method === 'call' ? 'message' : 'call');
    else ToastService.showComingSoonToast();
  };
  const isResendUsed = wasResent || isSending;

  return (
    <View>
      <Heading style={styles.heading}>Enter Your Code</Heading>
      <ScaledText style={identityStyles.text}>{descriptions[method]}</ScaledText>
      <PhoneNumber phoneNumber={phone && !phoneIsMasked ? getFormattedNational(phone) : phone} />
      {!!errorMessage && (
        <PrivacyWrapper privacy={errorPrivacy}>
          <ErrorPlaceholder errorMessage={errorMessage} style={identityStyles.errorBox} />
        </PrivacyWrapper>
      )}
      <TextField
        field={code}
        accessibilityLabel="Verification Code"
        placeholder="Enter Verification Code"
        keyboardType="number-pad"
        autoComplete="one-time-code"
        textContentType="oneTimeCode"
        privacy="encrypt"
        clearable={!!errorMessage}
        hasExternalError={!!errorMessage}
        onClear={clearError}
        onChangeValue={() => clearError?.()}
      />
      <ActionButton disabled={!form.isValid || loading} onPress={() => onSubmit(triggerVerification)}>
        {loading ? 'Loading' : 'Verify'}
      </ActionButton>
      <View style={styles.help}>
        <ScaledText style={identityStyles.text}>{'Didn’t receive the code?\u00a0'}</ScaledText>
        {method === 'message' && (
          <>
            <TextButton
              disabled={isResendUsed}
              aria-disabled={isResendUsed}
              onPress={resend}
              style={styles.link}
              textStyle={[identityStyles.link, isResendUsed && styles.usedLink]}
            >
              Resend code
            </TextButton>
            <ScaledText style={identityStyles.text}>{' or '}</ScaledText>
          </>
        )}
        <TextButton onPress={switchMethod} style={styles.link} textStyle={identityStyles.link}>
          {method === 'call' ? 'Text me instead.' : 'Call me instead.'}
        </TextButton>
      </View>
    </View>
  );
}

/** Calls back with each code that arrives by text message, except a repeat of the last one. */
function useSmsCode(onCode: (code: string) => void) {
  const lastCode = useRef('');
  const take = useStableCallback((code: string) => {
    if (!code || code === lastCode.current) return;
    lastCode.current = code;
    onCode(code);
  });
  useEffect(() => smsUserConsent.listenForCodes(CODE_LENGTH, take), []);
}

const styles = StyleSheet.create({
  heading: { fontWeight: FontWeight.Bold },
  help: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    marginTop: scale(20),
  },
  link: { paddingVertical: scale(6) },
  usedLink: { color: palette.darkGray },
});
