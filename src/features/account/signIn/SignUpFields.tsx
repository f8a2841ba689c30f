import { phoneOS } from '@/platform/device/phone';
import { useDelayedRender } from '@/ui/base/useDelayedRender';
import { AddressFields } from '@/ui/forms/AddressFields';
import { CheckboxField } from '@/ui/forms/CheckboxField';
import type { FormField } from '@/ui/forms/FormField';
import { firstNameInputProps, lastNameInputProps } from '@/ui/forms/nameInputProps';
import { PasswordField } from '@/ui/forms/PasswordField';
import { PhoneNumberField } from '@/ui/forms/PhoneNumberField';
import { TextField } from '@/ui/forms/TextField';
import type { Form } from '@/ui/forms/useForm';
import { useKeyboardHide } from '@/ui/forms/useKeyboardHide';
import {
  addressFieldValidator,
  emailValidator,
  isRequired,
  isValidPasswordValidator,
} from '@/ui/validation/formValidators';
import { contactChecks } from './contactChecks';
import { emailInputProps } from './emailInputProps';
import { LoginPrompt } from './LoginPrompt';
import type { SignUpValues } from './signUpValues';

interface Props extends Pick<Form<SignUpValues>, 'useField' | 'updateForm' | 'focusField'> {
  offersTexts: boolean;
  emailExists: boolean;
  onEmailBlur: (email: FormField<string>) => void;
}

const checks = {
  ...contactChecks({ shortestName: 2 }),
  email: [emailValidator],
  password: [isValidPasswordValidator('Password'), isRequired('Password')],
  address: { addressLine1: [addressFieldValidator()] },
};

const nameKeyboard = phoneOS === 'ios' ? 'ascii-capable' : 'visible-password';

export function SignUpFields({ offersTexts, emailExists, onEmailBlur, ...form }: Props) {
  const { useField } = form;
  const firstName = useField('firstName', checks.firstName);
  const email = useField('email1', checks.email);
  const sendText = useField('sendText');
  const isFirstNameReady = useDelayedRender();
  const checkEmail = () => onEmailBlur(email);
  useKeyboardHide(email.focused, checkEmail);
  return (
    <>
      {isFirstNameReady && (
        <TextField
          keyboardType={nameKeyboard}
          {...firstNameInputProps}
          field={firstName}
          placeholder="Enter Your First Name"
        />
      )}
      <TextField
        keyboardType={nameKeyboard}
        {...lastNameInputProps}
        field={useField('lastName', checks.lastName)}
        placeholder="Enter Your Last Name"
      />
      <TextField {...emailInputProps} field={email} placeholder="Enter Your Email" onBlur={checkEmail} />
      {emailExists && (
        <LoginPrompt
          emailToPrefill={email.value}
          mainText="This email address is already connected to an account."
          clickableText="Log in or enter a different email address to continue."
        />
      )}
      <PasswordField
        field={useField('password', checks.password)}
        label="Password"
        placeholder="Enter Your Password"
        autoComplete="new-password"
        textContentType="newPassword"
        isRequired
      />
      <PhoneNumberField
        field={useField('phone1', checks.phone)}
        label="Mobile Number"
        isRequired
        privacy="encrypt"
      />
      <AddressFields {...form} optional overrideValidators={checks.address} />
      <CheckboxField
        field={useField('sendEmail')}
        label="Send me emails with special offers, exclusives, and promotions"
      />
      {offersTexts && (
        <CheckboxField
          field={sendText}
          label="Send me text messages with special offers, exclusives, and promotions"
        />
      )}
      <CheckboxField field={useField('rememberMe')} label="Remember me" labelProps={{ numberOfLines: 1 }} />
    </>
  );
}
