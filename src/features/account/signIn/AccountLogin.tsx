import { ExpiredPasswordError } from '@client/contract/errors/typedErrors';
import { useEffect, useRef, useState } from 'react';
import { Keyboard, type ScrollView, StyleSheet, View } from 'react-native';
import { tap } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { useActions } from '@/core/store/useActions';
import { useTask } from '@/core/streams/useTask';
import { updateAppLifecycleId } from '@/core/thunks/appLifecycleActions';
import { login } from '@/core/thunks/identityActions';
import { redirectAfterSignIn } from '@/core/thunks/redirectAfterSignIn';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { LinkButton } from '@/ui/controls/LinkButton';
import { scrollToTop } from '@/ui/controls/viewUtils';
import { useForm } from '@/ui/forms/useForm';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { Loading } from '@/ui/screen/Loading';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { ExpiredPasswordErrorBox } from './ExpiredPasswordErrorBox';
import { Form, type LoginValues } from './Form';
import { Heading } from './Heading';
import { identityPageStyle, identityStyles } from './identityStyles';
import type { LoginFailure } from './LoginError';
import { rememberCredentials } from './rememberCredentials';
import { TermsAndPrivacy } from './TermsAndPrivacy';
import { useBackPastGuard } from './useBackPastGuard';
import { useOpenRoutes } from './useOpenRoutes';

const actions = { login, updateAppLifecycleId };
const focus = { order: ['email', 'password'], focusFirst: true } as const;

/** The sign-in screen. */
export function AccountLogin() {
  const { eventAction, email: initialEmail = '' } = useRouteParams('Login');
  const store = useActions(actions);
  const getRoutes = useOpenRoutes();
  const goBack = useBackPastGuard();
  const [run, isSigningIn] = useTask();
  const [failure, setFailure] = useState<LoginFailure | undefined>();
  const [initialValues] = useState<LoginValues>({ email: initialEmail, password: '', rememberMe: true });
  const form = useForm(initialValues, focus);
  const { updateForm } = form;
  // Sign-up may come back to this screen, still open below it, with an address that has an account.
  useEffect(() => {
    if (initialEmail) updateForm({ email: initialEmail });
  }, [initialEmail, updateForm]);
  const scrollView = useRef<ScrollView>(null);
  useEffect(() => {
    if (failure) scrollToTop(scrollView);
  }, [failure]);

  const triggerLogin = ({ rememberMe, ...credentials }: LoginValues) => {
    const routes = getRoutes();
    const start = () => {
      store.updateAppLifecycleId();
      setFailure(undefined);
      Keyboard.dismiss();
      trackAccountEvent(eventAction, 'sign in');
      return store.login(credentials).pipe(
        tap(() => AnalyticsService.trackLogin(credentials.email)),
        rememberCredentials(credentials, rememberMe),
      );
    };
    run(start, {
      next: ({ profile }) => redirectAfterSignIn(routes, !!profile.loyaltyNumber),
      error: (error) => setFailure({ email: credentials.email, error }),
    });
  };
  const resetPassword = () => {
    trackAccountEvent(eventAction, 'forgot password');
    const { email } = form.value();
    // An address that the screen was opened with has to be confirmed by typing it.
    NavigationService.navigate(Routes.PasswordReset({ email: email === initialValues.email ? '' : email }));
  };
  const signUp = () => {
    trackAccountEvent(eventAction, 'create account');
    NavigationService.navigate(Routes.SignUp());
  };

  return (
    <Loading isLoading={isSigningIn} mustFinish noUnmount message="Signing In..." style={identityStyles.page}>
      <ScreenLayout
        ref={scrollView}
        withScrollView
        header={<CustomHeader onBackButtonPress={goBack} />}
        style={identityPageStyle}
      >
        {failure?.error instanceof ExpiredPasswordError && <ExpiredPasswordErrorBox />}
        <Heading>Sign In</Heading>
        <Form form={form} triggerLogin={triggerLogin} failure={failure} setFailure={setFailure} />
        <LinkButton onPress={resetPassword} style={[styles.link, styles.forgotPassword]}>
          Forgot Password?
        </LinkButton>
        <CreateAccount onSignUpPress={signUp} />
        <TermsAndPrivacy />
      </ScreenLayout>
    </Loading>
  );
}

function CreateAccount({ onSignUpPress }: { onSignUpPress: () => void }) {
  return (
    <View style={styles.row}>
      <ScaledText style={identityStyles.text}>{"Don't have an account?\u00a0"}</ScaledText>
      <LinkButton onPress={onSignUpPress} style={styles.link}>
        Sign Up
      </LinkButton>
    </View>
  );
}

/** Tracks an action only if one of the account screen's cards opened this screen. */
function trackAccountEvent(action: string | undefined, label: string) {
  if (action === 'profile card' || action === 'address book card') {
    AnalyticsService.trackGAEvent({ category: EventCategory.Account, action, label });
  }
}

const styles = StyleSheet.create({
  link: { ...identityStyles.link, paddingVertical: scale(10) },
  forgotPassword: { alignSelf: 'center', marginTop: scale(12) },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center' },
});
