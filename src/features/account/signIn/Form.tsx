import { ExpiredPasswordError, LoginForbiddenError } from '@client/contract/errors/typedErrors';
import { useDelayedRender } from '@/ui/base/useDelayedRender';
import { ActionButton } from '@/ui/controls/ActionButton';
import { CheckboxField } from '@/ui/forms/CheckboxField';
import { PasswordField } from '@/ui/forms/PasswordField';
import { RequiredStepsInfo } from '@/ui/forms/RequiredStepsInfo';
import { TextField } from '@/ui/forms/TextField';
import type { Form as FormState } from '@/ui/forms/useForm';
import { emailValidator, isRequired } from '@/ui/validation/formValidators';
import { emailInputProps } from './emailInputProps';
import { identityStyles } from './identityStyles';
import { LoginError, type LoginFailure } from './LoginError';
import { useLockout } from './useLockout';

export type LoginValues = { email: string; password: string; rememberMe: boolean };

interface Props {
  form: FormState<LoginValues>;
  triggerLogin: (values: LoginValues) => void;
  failure: LoginFailure | undefined;
  setFailure: (failure: LoginFailure) => void;
}

const emailChecks = [emailValidator];
const passwordChecks = [isRequired('Password')];

/** The form of the sign-in screen. */
export function Form({ form: { form, useField, onSubmit }, triggerLogin, failure, setFailure }: Props) {
  const email = useField('email', emailChecks);
  const password = useField('password', passwordChecks);
  const rememberMe = useField('rememberMe');
  const isEmailReady = useDelayedRender();
  const error = failure?.error;
  const secondsLeft = useLockout(error);
  const isExpired = error instanceof ExpiredPasswordError;
  const errorMarks = {
    clearable: true,
    hasExternalError: !!error && !isExpired && !(error instanceof LoginForbiddenError),
    highlightFieldOnExternalError: isExpired,
  };
  return (
    <>
      {failure && <LoginError failure={failure} setFailure={setFailure} secondsLeft={secondsLeft} />}
      {isEmailReady && (
        <TextField {...emailInputProps} {...errorMarks} field={email} placeholder="Enter your Email" />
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
      />
      <CheckboxField field={rememberMe} label="Remember me" />
      <RequiredStepsInfo />
      <ActionButton
        disabled={!form.isValid || !!secondsLeft}
        onPress={() => onSubmit(triggerLogin)}
        containerStyle={identityStyles.submit}
      >
        Sign In
      </ActionButton>
    </>
  );
}
