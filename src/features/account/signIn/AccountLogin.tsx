import { ExpiredPasswordError } from '@client/contract/errors/typedErrors';
import { useEffect, useRef, useState } from 'react';
import { Keyboard, type ScrollView, StyleSheet, View } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { useActions } from '@/core/store/useActions';
import { manageIsLoadingFlag } from '@/core/streams/manageIsLoadingFlag';
import { useTask } from '@/core/streams/useTask';
import { updateAppLifecycleId } from '@/core/thunks/appLifecycleActions';
import { login } from '@/core/thunks/identityActions';
import { redirectAfterSignIn } from '@/core/thunks/redirectAfterSignIn';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { LinkButton } from '@/ui/controls/LinkButton';
import { scrollToTop } from '@/ui/controls/viewUtils';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { Loading } from '@/ui/screen/Loading';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { ExpiredPasswordErrorBox } from './ExpiredPasswordErrorBox';
import { Form, type LoginValues } from './Form';
import { Heading } from './Heading';
import { identityPageStyle, identityStyles } from './identityStyles';
import type { LoadingProps, LoginFailure } from './LoginError';
import { rememberCredentials } from './rememberCredentials';
import { TermsAndPrivacy } from './TermsAndPrivacy';
import { useBackPastGuard } from './useBackPastGuard';
import { useOpenRoutes } from './useOpenRoutes';

const actions = { login, updateAppLifecycleId };

/** The sign-in screen. */
export function AccountLogin() {
  const { eventAction, email: initialEmail } = useRouteParams('Login');
  const store = useActions(actions);
  const getRoutes = useOpenRoutes();
  const goBack = useBackPastGuard();
  const [run] = useTask();
  const [loadingProps, setLoadingProps] = useState<LoadingProps>({ isLoading: false });
  const [error, setError] = useState<LoginFailure>();
  const typedEmail = useRef('');
  const scrollView = useRef<ScrollView>(null);
  useEffect(() => {
    if (error) scrollToTop(scrollView);
  }, [error]);

  const triggerLogin = ({ rememberMe, ...credentials }: LoginValues) => {
    const routes = getRoutes();
    const start = () => {
      store.updateAppLifecycleId();
      setError(undefined);
      Keyboard.dismiss();
      trackAccountEvent(eventAction, 'sign in');
      return store
        .login(credentials)
        .pipe(manageIsLoadingFlag((isLoading) => setLoadingProps({ isLoading })));
    };
    run(start, {
      next: ({ profile }) => {
        AnalyticsService.trackLogin(credentials.email);
        rememberCredentials(credentials, rememberMe);
        redirectAfterSignIn(routes, !!profile.loyaltyNumber);
      },
      error: setError,
    });
  };
  const resetPassword = () => {
    trackAccountEvent(eventAction, 'forgot password');
    NavigationService.navigate(Routes.PasswordReset({ email: typedEmail.current }));
  };
  const signUp = () => {
    trackAccountEvent(eventAction, 'create account');
    NavigationService.navigate(Routes.SignUp());
  };

  return (
    <Loading noUnmount message="Signing In..." style={identityStyles.page} {...loadingProps}>
      <ScreenLayout
        ref={scrollView}
        withScrollView
        header={<CustomHeader onBackButtonPress={goBack} />}
        style={identityPageStyle}
      >
        {error instanceof ExpiredPasswordError && <ExpiredPasswordErrorBox />}
        <Heading>Sign In</Heading>
        <Form
          initialEmail={initialEmail}
          triggerLogin={triggerLogin}
          error={error}
          setError={setError}
          setLoadingProps={setLoadingProps}
          setEmail={(email) => {
            typedEmail.current = email;
          }}
        />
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
