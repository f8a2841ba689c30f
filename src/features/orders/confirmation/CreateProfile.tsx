import type { Address } from '@client/contract/customer/address';
import { ValidationError } from '@client/contract/errors/typedErrors';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { tap } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { useFlag } from '@/core/flags/useFlag';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useActions } from '@/core/store/useActions';
import { useTask } from '@/core/streams/useTask';
import { createUserProfile } from '@/core/thunks/identityActions';
import { constructErrorMessage } from '@/features/account/signIn/constructErrorMessage';
import { rememberCredentials } from '@/features/account/signIn/rememberCredentials';
import { TermsAndPrivacyDetails } from '@/features/account/signIn/TermsAndPrivacy';
import { ErrorPlaceholder } from '@/ui/base/ErrorPlaceholder';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { ActionButton } from '@/ui/controls/ActionButton';
import { Icon } from '@/ui/controls/Icon';
import { CheckboxField } from '@/ui/forms/CheckboxField';
import { PasswordField } from '@/ui/forms/PasswordField';
import { pickFieldErrors } from '@/ui/forms/pickFieldErrors';
import { useForm } from '@/ui/forms/useForm';
import { UserIcon } from '@/ui/icons/accountIcons';
import { LoadingScreen } from '@/ui/screen/LoadingScreen';
import { isValidPasswordValidator } from '@/ui/validation/formValidators';

export type CreateUserAddress = Address & { email1: string; phone1: string };

const actions = { createUserProfile };
const passwordChecks = [isValidPasswordValidator('Password')];
const initialValues = {
  logonPassword: '',
  receiveEmailPreference: true,
  receiveSMSPreference: true,
  rememberMe: true,
};

const sendCreateProfileGAEvent = () =>
  AnalyticsService.trackGAEvent({
    category: EventCategory.CartAndCheckout,
    action: 'order confirmation',
    label: 'create account',
  });

/** Turns a guest's billing details into an account, for which only a password is missing. */
export function CreateProfile({ address }: { address: CreateUserAddress }) {
  const store = useActions(actions);
  const offersTexts = useFlag<boolean>(LaunchDarklyFlags.EnableReceiveTextNotifications, false);
  const { form, useField, onSubmit, applyExternalErrors } = useForm(initialValues);
  const textsField = useField('receiveSMSPreference');
  const [run, isLoading] = useTask();
  const [errorMessage, setErrorMessage] = useState<string>();

  const showFailure = (error: Error) => {
    const passwordError = error instanceof ValidationError && pickFieldErrors(error, ['logonPassword']);
    if (passwordError) applyExternalErrors(passwordError);
    else setErrorMessage(constructErrorMessage(error));
  };

  const signUp = ({
    logonPassword,
    receiveEmailPreference,
    receiveSMSPreference,
    rememberMe,
  }: typeof initialValues) => {
    const email = address.email1;
    const request = {
      logonId: email,
      logonPassword,
      phone: address.phone1,
      ...address,
      receiveEmailPreference,
      // Nobody agrees to text messages through a box they never saw.
      receiveSMSPreference: offersTexts && receiveSMSPreference,
    };
    setErrorMessage(undefined);
    const credentials = { email, password: logonPassword };
    const start = () =>
      store.createUserProfile(request).pipe(
        tap(() => AnalyticsService.trackRegistrationCompletion(email)),
        rememberCredentials(credentials, rememberMe),
      );
    run(start, {
      next: () => {
        NavigationService.navigate(Routes.Home());
        NavigationService.navigate(Routes.VelmoraPrompt({ showSkipButton: true }));
      },
      error: showFailure,
    });
  };

  return (
    <View style={styles.form}>
      <View style={styles.intro}>
        <Icon Image={UserIcon} imageSize={scale(26)} />
        <ScaledText accessibilityRole="header" style={typography.title}>
          Create an Account?
        </ScaledText>
        <ScaledText style={styles.text}>
          Set a password and you can earn Velmora rewards on this order and enjoy faster checkout in the
          future.
        </ScaledText>
      </View>
      {errorMessage && <ErrorPlaceholder errorMessage={errorMessage} />}
      <PasswordField
        autoComplete="new-password"
        field={useField('logonPassword', passwordChecks)}
        placeholder="Password"
        accessibilityLabel="Password"
        highlightFieldOnExternalError={!!errorMessage}
        hasExternalError={!!errorMessage}
        onClear={() => setErrorMessage(undefined)}
        isRequired
        clearable
        noMarginBottom
      />
      <CheckboxField
        field={useField('receiveEmailPreference')}
        label="Send me emails with special offers, exclusives, and promotions"
      />
      {offersTexts && (
        <CheckboxField
          field={textsField}
          label="Send me text messages with special offers, exclusives, and promotions"
        />
      )}
      <CheckboxField field={useField('rememberMe')} label="Remember me" />
      <ActionButton
        fullWidth
        disabled={!form.isValid || isLoading}
        isLoading={isLoading}
        onPress={() => {
          sendCreateProfileGAEvent();
          onSubmit(signUp);
        }}
      >
        Sign Up
      </ActionButton>
      <TermsAndPrivacyDetails />
      <LoadingScreen isLoading={isLoading} mustFinish />
    </View>
  );
}

const styles = StyleSheet.create({
  form: { gap: scale(12), paddingTop: scale(24), borderTopWidth: scale(1), borderColor: palette.lightGray },
  intro: { alignItems: 'center', gap: scale(8) },
  text: { ...typography.body, fontWeight: FontWeight.Book, color: palette.mediumVoid, textAlign: 'center' },
});
