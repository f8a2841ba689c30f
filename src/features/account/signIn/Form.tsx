import { ExpiredPasswordError, LoginForbiddenError } from '@client/contract/errors/typedErrors';
import { useEffect, useState } from 'react';
import { useDelayedRender } from '@/ui/base/useDelayedRender';
import { ActionButton } from '@/ui/controls/ActionButton';
import { CheckboxField } from '@/ui/forms/CheckboxField';
import { PasswordField } from '@/ui/forms/PasswordField';
import { RequiredStepsInfo } from '@/ui/forms/RequiredStepsInfo';
import { TextField } from '@/ui/forms/TextField';
import { useForm } from '@/ui/forms/useForm';
import { emailValidator, isRequired } from '@/ui/validation/formValidators';
import { emailInputProps } from './emailInputProps';
import { identityStyles } from './identityStyles';
import { type LoadingProps, LoginError, type LoginFailure } from './LoginError';

export type LoginValues = { email: string; password: string; rememberMe: boolean };

type FormProps = {
  initialEmail?: string;
  triggerLogin: (values: LoginValues) => void;
  error: LoginFailure | undefined;
  setError: (error: LoginFailure) => void;
  setLoadingProps: (props: LoadingProps) => void;
  /** Called with each edit of the e-mail field. */
  setEmail: (email: string) => void;
};

const focus = { order: ['email', 'password'], focusFirst: true } as const;
const emailChecks = [emailValidator];
const passwordChecks = [isRequired('Password')];

/** The form of the sign-in screen. */
export function Form({
  initialEmail = '',
  triggerLogin,
  error,
  setError,
  setLoadingProps,
  setEmail,
}: FormProps) {
  const { form, useField, onSubmit, updateForm } = useForm<LoginValues>(
    { email: initialEmail, password: '', rememberMe: true },
    focus,
  );
  const email = useField('email', emailChecks);
  const password = useField('password', passwordChecks);
  const rememberMe = useField('rememberMe');
  // Sign-up may come back to this screen, still open below it, with an address that has an account.
  useEffect(() => {
    if (initialEmail) updateForm({ email: initialEmail });
  }, [initialEmail, updateForm]);

  const isEmailReady = useDelayedRender();
  const [isLocked, setIsLocked] = useState(false);
  const [attemptedEmail, setAttemptedEmail] = useState(initialEmail);
  const signIn = (values: LoginValues) => {
    setAttemptedEmail(values.email);
    triggerLogin(values);
  };

  const isExpired = error instanceof ExpiredPasswordError;
  const errorMarks = {
    clearable: true,
    hasExternalError: !!error && !isExpired && !(error instanceof LoginForbiddenError),
    highlightFieldOnExternalError: isExpired,
  };
  return (
    <>
      {!!error && (
        <LoginError
          email={attemptedEmail}
          error={error}
          setError={setError}
          setLoadingProps={setLoadingProps}
          setDisabledLoginButton={setIsLocked}
        />
      )}
      {isEmailReady && (
        <TextField
          {...emailInputProps}
          {...errorMarks}
          field={email}
          placeholder="Enter your Email"
          onChangeValue={setEmail}
          onClear={() => setEmail('')}
        />
      )}
      <PasswordField
        {...errorMarks}
        field={password}
        label="Password"
        placeholder="Enter your Password"
        showRules={false}
        autoComplete="current-password"
        textContentType="password"
        isRequired
        privacy="mask"
      />
      <CheckboxField field={rememberMe} label="Remember me" />
      <RequiredStepsInfo />
      <ActionButton
        disabled={!form.isValid || isLocked}
        onPress={() => onSubmit(signIn)}
        containerStyle={identityStyles.submit}
      >
        Sign In
      </ActionButton>
    </>
  );
}
