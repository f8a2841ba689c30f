import { useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { Subscription, tap } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { useFlag } from '@/core/flags/useFlag';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useActions } from '@/core/store/useActions';
import { ignoreLoggedError } from '@/core/streams/ignoreLoggedError';
import { useTask } from '@/core/streams/useTask';
import { checkUserExistence, createUserProfile } from '@/core/thunks/identityActions';
import { redirectAfterSignIn } from '@/core/thunks/redirectAfterSignIn';
import { AccessibilityService } from '@/ui/base/AccessibilityService';
import { ErrorPlaceholder } from '@/ui/base/ErrorPlaceholder';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { ActionButton } from '@/ui/controls/ActionButton';
import { CenteredButton } from '@/ui/controls/CenteredButton';
import type { FormField } from '@/ui/forms/FormField';
import { useForm } from '@/ui/forms/useForm';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { Loading } from '@/ui/screen/Loading';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { constructErrorMessage } from './constructErrorMessage';
import { Heading } from './Heading';
import { identityPageStyle, identityStyles } from './identityStyles';
import { rememberCredentials } from './rememberCredentials';
import { SignUpFields } from './SignUpFields';
import { emptySignUpValues, type SignUpValues, toCreateUserProfileRequest } from './signUpValues';
import { TermsAndPrivacyDetails } from './TermsAndPrivacy';
import { useBackPastGuard } from './useBackPastGuard';
import { useOpenRoutes } from './useOpenRoutes';

const actions = { checkUserExistence, createUserProfile };
const order = [
  'firstName',
  'lastName',
  'email1',
  'password',
  'phone1',
  'addressLine1',
  'addressLine2',
  'city',
] as const;

/** The screen that creates an account and signs the user in. */
export function SignUp() {
  const store = useActions(actions);
  const getRoutes = useOpenRoutes();
  const goBack = useBackPastGuard();
  const offersTexts = useFlag(LaunchDarklyFlags.EnableReceiveTextNotifications, false);
  const { form, useField, updateForm, focusField, onSubmit } = useForm(emptySignUpValues, {
    order,
    focusFirst: !AccessibilityService.getIsScreenReaderEnabled(),
  });
  const { emailExists, checkEmail, resetEmailCheck } = useEmailCheck();
  const [run, isLoading] = useTask();
  const [errorMessage, setErrorMessage] = useState<string>();

  const signUp = (values: SignUpValues) => {
    const routes = getRoutes();
    resetEmailCheck();
    setErrorMessage(undefined);
    const credentials = { email: values.email1, password: values.password };
    const start = () =>
      store.createUserProfile(toCreateUserProfileRequest(values)).pipe(
        tap(() => AnalyticsService.trackRegistrationCompletion(values.email1)),
        rememberCredentials(credentials, values.rememberMe),
      );
    run(start, {
      next: () => redirectAfterSignIn(routes, false),
      // The form mounts again, scrolled to its top.
      error: (error) => setErrorMessage(constructErrorMessage(error)),
    });
  };

  return (
    <Loading isLoading={isLoading} mustFinish message="Signing up..." style={identityStyles.page}>
      <ScreenLayout
        withScrollView
        header={<CustomHeader onBackButtonPress={goBack} />}
        style={identityPageStyle}
      >
        <Heading>Sign Up</Heading>
        {errorMessage && <ErrorPlaceholder errorMessage={errorMessage} style={identityStyles.errorBox} />}
        <SignUpFields
          useField={useField}
          updateForm={updateForm}
          focusField={focusField}
          offersTexts={offersTexts}
          emailExists={emailExists}
          onEmailBlur={checkEmail}
        />
        <ActionButton
          disabled={!form.isValid || emailExists}
          onPress={() => onSubmit(signUp)}
          containerStyle={identityStyles.submit}
        >
          Sign Up
        </ActionButton>
        <CenteredButton onPress={() => NavigationService.navigate(Routes.Login({}))} style={styles.signIn}>
          <ScaledText style={styles.signInText}>
            {'Already have an account? '}
            <ScaledText style={identityStyles.link}>{'Sign\u00a0In'}</ScaledText>
          </ScaledText>
        </CenteredButton>
        <TermsAndPrivacyDetails />
      </ScreenLayout>
    </Loading>
  );
}

/** Asks whether an e-mail address has an account already. Only the latest check counts. */
function useEmailCheck() {
  const store = useActions(actions);
  const [emailExists, setEmailExists] = useState(false);
  const running = useRef(Subscription.EMPTY);
  useEffect(() => () => running.current.unsubscribe(), []);

  const resetEmailCheck = () => {
    running.current.unsubscribe();
    setEmailExists(false);
  };
  const checkEmail = ({ value, isValid }: FormField<string>) => {
    resetEmailCheck();
    if (!isValid) return;
    // After a failure the sign-up itself refuses an address that is taken.
    running.current = store
      .checkUserExistence(value.trim())
      .subscribe({ next: setEmailExists, error: ignoreLoggedError });
  };
  return { emailExists, checkEmail, resetEmailCheck };
}

const styles = StyleSheet.create({
  signIn: { minHeight: scale(48), marginTop: scale(8) },
  signInText: { ...identityStyles.text, textAlign: 'center' },
});
