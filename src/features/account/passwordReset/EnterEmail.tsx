import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { ReferenceKey } from '@/core/config/ReferenceKey';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { getAppConfigUrls } from '@/core/store/config';
import { useTask } from '@/core/streams/useTask';
import { defaultErrorMessage } from '@/core/texts/extractErrorMessage';
import { ErrorPlaceholder } from '@/ui/base/ErrorPlaceholder';
import { FontWeight } from '@/ui/base/fontFaces';
import { Link } from '@/ui/base/Link';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { ActionButton } from '@/ui/controls/ActionButton';
import { RequiredStepsInfo } from '@/ui/forms/RequiredStepsInfo';
import { TextField } from '@/ui/forms/TextField';
import { useForm } from '@/ui/forms/useForm';
import { emailValidator } from '@/ui/validation/formValidators';
import { emailInputProps } from '../signIn/emailInputProps';
import { Heading } from '../signIn/Heading';
import { identityStyles } from '../signIn/identityStyles';
import { PasswordResetContainer } from './PasswordResetContainer';
import { getMessageForUser, PasswordResetService, VerificationMethod } from './PasswordResetService';

const emailChecks = [emailValidator];

/** The first step of a password reset: whose account, and by e-mail or by phone. */
export function EnterEmail() {
  const { email: initialEmail = '' } = useRouteParams('PasswordReset');
  const requestUrl = useSelector(getAppConfigUrls())[ReferenceKey.SUBMIT_REQUEST];
  const { form, useField, onSubmit } = useForm({ email: initialEmail });
  const [run, isLoading] = useTask();
  const [errorMessage, setErrorMessage] = useState<string>();

  const resetBy = (method: VerificationMethod) => () =>
    onSubmit(({ email }) => {
      setErrorMessage(undefined);
      run(() => PasswordResetService.initiatePasswordReset(email, method), {
        error: (error) => setErrorMessage(getMessageForUser(error) ?? defaultErrorMessage),
      });
    });

  const button = { disabled: isLoading || !form.isValid, containerStyle: identityStyles.submit };
  return (
    <PasswordResetContainer isLoading={isLoading} withoutCancelButton>
      <Heading>Password Reset</Heading>
      {errorMessage && <ErrorPlaceholder errorMessage={errorMessage} style={identityStyles.errorBox} />}
      <ScaledText style={identityStyles.text}>
        Please enter the email address associated with your Orvane Auto Parts account.
      </ScaledText>
      <TextField
        {...emailInputProps}
        field={useField('email', emailChecks)}
        placeholder="Enter your email"
        noMarginBottom
        containerStyle={styles.field}
      />
      <RequiredStepsInfo />
      <ActionButton {...button} onPress={resetBy(VerificationMethod.Email)}>
        Continue by Email
      </ActionButton>
      <ActionButton {...button} color="secondary" onPress={resetBy(VerificationMethod.Phone)}>
        Reset by Text or Call
      </ActionButton>
      <ScaledText accessibilityRole="header" style={styles.subheading}>
        Has your email changed?
      </ScaledText>
      <ScaledText style={identityStyles.text}>
        {
          'If you no longer have access to the email associated with your Orvane Auto Parts account, contact\u00a0'
        }
        <Link href={requestUrl} style={identityStyles.link}>
          Customer Service
        </Link>
        {'\u00a0for assistance.'}
      </ScaledText>
    </PasswordResetContainer>
  );
}

const styles = StyleSheet.create({
  field: { marginTop: scale(24), marginBottom: scale(8) },
  subheading: {
    ...typography.title,
    fontWeight: FontWeight.Demi,
    marginTop: scale(40),
    marginBottom: scale(8),
  },
});
