import type { UserCredentials } from '@client/contract/customer/user';
import {
  AccountDisabledError,
  BadRequestError,
  LoginTemporaryNotAllowedError,
} from '@client/contract/errors/typedErrors';
import { isRefusal } from '@client/core/streams/isRefusal';
import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { Keyboard, type ScrollView, StyleSheet } from 'react-native';
import { EMPTY, switchMap, tap } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { UserStateRepositoryImpl } from '@/core/api/UserStateRepositoryImpl';
import { useUserProfile } from '@/core/api/useUserProfile';
import { useActions } from '@/core/store/useActions';
import { ignoreLoggedError } from '@/core/streams/ignoreLoggedError';
import { toItsEnd } from '@/core/streams/toItsEnd';
import { useTask } from '@/core/streams/useTask';
import {
  defaultErrorMessage,
  extractErrorMessage,
  getActualWaitTimeForNextAuthentication,
} from '@/core/texts/extractErrorMessage';
import { logout, setLockedOutUserEmail } from '@/core/thunks/identityActions';
import { ToastService } from '@/core/toasts/ToastService';
import { ErrorPlaceholder } from '@/ui/base/ErrorPlaceholder';
import { FontWeight } from '@/ui/base/fontFaces';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { scaleFont } from '@/ui/base/scaleFont';
import { ActionButton } from '@/ui/controls/ActionButton';
import { scrollToTop } from '@/ui/controls/viewUtils';
import { PasswordField } from '@/ui/forms/PasswordField';
import { pickFieldErrors } from '@/ui/forms/pickFieldErrors';
import { RequiredStepsInfo } from '@/ui/forms/RequiredStepsInfo';
import { useForm } from '@/ui/forms/useForm';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { Loading } from '@/ui/screen/Loading';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { isRequired, isValidPasswordValidator } from '@/ui/validation/formValidators';
import { Heading } from '../signIn/Heading';
import { identityStyles } from '../signIn/identityStyles';

const actions = { logout, setLockedOutUserEmail };
const initialValues = { logonPassword: '', newPassword: '' };
const focus = { order: ['logonPassword', 'newPassword'], focusFirst: true } as const;
const checks = {
  logonPassword: [isRequired('Current Password')],
  newPassword: [isRequired('New Password'), isValidPasswordValidator('New Password')],
};

/** The screen on which a signed-in user replaces their password. */
export function ChangePassword() {
  const store = useActions(actions);
  const navigation = useNavigation();
  const email = useUserProfile()?.email;
  const { form, useField, onSubmit, resetForm, applyExternalErrors } = useForm(initialValues, focus);
  const [runSave, isSaving] = useTask();
  const [runSignOut, isSigningOut] = useTask();
  const [errorMessage, setErrorMessage] = useState<string>();
  const scrollView = useRef<ScrollView>(null);
  // Not when the request fails: the form is still hidden then, and hidden views don't scroll.
  useEffect(() => {
    if (errorMessage) scrollToTop(scrollView);
  }, [errorMessage]);

  const signOutLocked = (lockedEmail: string) => {
    // The screen stays open, now for a guest.
    resetForm();
    const showNotice = () => store.setLockedOutUserEmail(lockedEmail);
    runSignOut(() => store.logout(), { complete: showNotice, error: showNotice });
  };

  const save = (values: typeof initialValues) => {
    if (!email) return;
    // A field shows the server's message only once it has lost the focus.
    Keyboard.dismiss();
    setErrorMessage(undefined);
    runSave(() => changePassword(email, values), {
      complete: () => {
        ToastService.showToast('Password successfully changed');
        navigation.goBack();
      },
      error: (error) => {
        if (error instanceof AccountDisabledError) return signOutLocked(email);
        if (error instanceof BadRequestError) applyExternalErrors(pickFieldErrors(error, focus.order));
        setErrorMessage(describeFailure(error));
      },
    });
  };

  return (
    <Loading
      noUnmount
      isLoading={isSaving || isSigningOut}
      mustFinish
      message={isSigningOut ? 'Signing out...' : 'Saving New Password'}
      style={identityStyles.page}
    >
      <ScreenLayout
        ref={scrollView}
        withScrollView
        header={<CustomHeader />}
        style={{ scrollViewContent: styles.content }}
      >
        <Heading style={styles.heading}>Change Password</Heading>
        <ScaledText style={styles.text}>Set a new password to log into your account</ScaledText>
        {errorMessage && <ErrorPlaceholder errorMessage={errorMessage} style={identityStyles.errorBox} />}
        <PasswordField
          isRequired
          field={useField('logonPassword', checks.logonPassword)}
          label="Current Password"
          placeholder="Enter Your Current Password"
          accessibilityLabel="Current Password"
          showRules={false}
          autoComplete="current-password"
          textContentType="password"
        />
        <PasswordField
          isRequired
          field={useField('newPassword', checks.newPassword)}
          label="New Password"
          placeholder="Enter Your New Password"
          accessibilityLabel="New Password"
          autoComplete="new-password"
          textContentType="newPassword"
        />
        <RequiredStepsInfo />
        <ActionButton
          disabled={!form.isValid}
          onPress={() => onSubmit(save)}
          containerStyle={identityStyles.submit}
          labelStyle={styles.saveLabel}
        >
          Save Password
        </ActionButton>
      </ScreenLayout>
    </Loading>
  );
}

function describeFailure(error: Error) {
  if (error instanceof LoginTemporaryNotAllowedError) {
    return `Too many failed password change attempts. Please wait ${getActualWaitTimeForNextAuthentication(error)} before trying again.`;
  }
  // Whoever went on with the old password would lock the account.
  return isRefusal(error)
    ? extractErrorMessage(error)
    : `${defaultErrorMessage} Your password may have been changed. If the current one is refused, use the new one.`;
}

const changePassword = (email: string, values: typeof initialValues) =>
  toItsEnd(
    APIClient.user
      .changeUserPassword({ ...values, logonId: email })
      .pipe(tap({ complete: () => updateRememberedCredentials({ email, password: values.newPassword }) })),
  );

/** Only for a user who chose to be remembered. */
function updateRememberedCredentials(credentials: UserCredentials) {
  UserStateRepositoryImpl.readUserCredentials()
    .pipe(switchMap((stored) => (stored ? UserStateRepositoryImpl.writeUserCredentials(credentials) : EMPTY)))
    .subscribe({ error: ignoreLoggedError });
}

const styles = StyleSheet.create({
  content: { padding: scale(12) },
  heading: { fontSize: scaleFont(22), fontWeight: FontWeight.Bold, marginBottom: scale(8) },
  text: { ...identityStyles.text, marginBottom: scale(24) },
  saveLabel: { fontWeight: FontWeight.Bold },
});
