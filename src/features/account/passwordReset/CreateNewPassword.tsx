import { InvalidPasswordFormatError } from '@client/contract/errors/typedErrors';
import type { LoginResult } from '@client/core/identity/LoginResult';
import { useMemo, useRef } from 'react';
import { StyleSheet } from 'react-native';
import type { Observable } from 'rxjs';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { getCurrentRouteName } from '@/core/navigation/routeStack';
import { toItsEnd } from '@/core/streams/toItsEnd';
import { useTask } from '@/core/streams/useTask';
import { defaultErrorMessage } from '@/core/texts/extractErrorMessage';
import { redirectAfterSignIn } from '@/core/thunks/redirectAfterSignIn';
import { SyncIdentityError } from '@/core/thunks/SyncIdentityError';
import { ToastService } from '@/core/toasts/ToastService';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { ActionButton } from '@/ui/controls/ActionButton';
import { CheckboxField } from '@/ui/forms/CheckboxField';
import { PasswordField } from '@/ui/forms/PasswordField';
import { RequiredStepsInfo } from '@/ui/forms/RequiredStepsInfo';
import { useForm } from '@/ui/forms/useForm';
import { isEqualValidator, isValidPasswordValidator } from '@/ui/validation/formValidators';
import { Heading } from '../signIn/Heading';
import { identityStyles } from '../signIn/identityStyles';
import { rememberCredentials } from '../signIn/rememberCredentials';
import { useOpenRoutes } from '../signIn/useOpenRoutes';
import { PasswordResetContainer } from './PasswordResetContainer';

interface Props {
  email: string;
  resetPassword: (password: string) => Observable<unknown>;
  /** Signs in, once the password is set. */
  login: (password: string) => Observable<LoginResult>;
  /** What the error toast shows when `login` fails; the general message by default. */
  describeLoginError?: (error: Error) => string | Error;
}

const initialValues = { password: '', confirmPassword: '', rememberMe: true };
type Values = typeof initialValues;

const focus = { order: ['password', 'confirmPassword'] } as const;
const passwordChecks = [isValidPasswordValidator('Password')];

const inputProps = {
  placeholder: 'Enter your password',
  autoComplete: 'new-password',
  textContentType: 'newPassword',
  isRequired: true,
} as const;

/** The last step of a password reset, by link or by code. */
export function CreateNewPassword({ email, resetPassword, login, describeLoginError }: Props) {
  const getRoutes = useOpenRoutes();
  const [run, isLoading] = useTask();
  const { form, useField, onSubmit } = useForm(initialValues, focus);
  const passwordField = useField('password', passwordChecks);
  const { value: typed } = passwordField;
  const confirmationChecks = useMemo(() => [isEqualValidator(typed, 'Passwords do not match')], [typed]);

  // After a failed sign-in the password is set already, and the right to set it has been used up.
  const savedPassword = useRef<string>(undefined);
  const handleCreateNewPassword = (values: Values) => {
    if (values.password === savedPassword.current) return signIn(values);
    run(() => toItsEnd(resetPassword(values.password)), {
      complete: () => {
        savedPassword.current = values.password;
        signIn(values);
      },
      error: (error) =>
        ToastService.showErrorToast(
          error instanceof InvalidPasswordFormatError ? error.message : defaultErrorMessage,
        ),
    });
  };

  const signIn = ({ password, rememberMe }: Values) =>
    run(() => login(password).pipe(rememberCredentials({ email, password }, rememberMe)), {
      next: ({ profile }) => {
        const routes = getRoutes();
        NavigationService.popStack('PasswordReset', getCurrentRouteName(routes) ?? '');
        redirectAfterSignIn(routes, !!profile.loyaltyNumber);
      },
      error: (error) => {
        if (error instanceof SyncIdentityError) {
          // The password is set, but the user has been signed out again.
          ToastService.showErrorToast(error.message);
          NavigationService.navigate(Routes.Login({}));
        } else {
          ToastService.showErrorToast(describeLoginError?.(error) ?? defaultErrorMessage);
        }
      },
    });

  return (
    <PasswordResetContainer isLoading={isLoading} mustFinish>
      <Heading>Create a New Password</Heading>
      <ScaledText style={styles.text}>Please create a new password to log into your account.</ScaledText>
      <PasswordField {...inputProps} field={passwordField} label="Password" />
      <PasswordField
        {...inputProps}
        field={useField('confirmPassword', confirmationChecks)}
        label="Confirm Password"
        showRules={false}
        showErrorsWhenFocused
      />
      <CheckboxField field={useField('rememberMe')} label="Remember me" />
      <RequiredStepsInfo />
      <ActionButton
        disabled={isLoading || !form.isValid}
        onPress={() => onSubmit(handleCreateNewPassword)}
        containerStyle={identityStyles.submit}
      >
        Save Password & Sign In
      </ActionButton>
    </PasswordResetContainer>
  );
}

const styles = StyleSheet.create({ text: { ...identityStyles.text, marginBottom: scale(24) } });
