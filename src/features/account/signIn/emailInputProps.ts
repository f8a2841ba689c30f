import { phoneOS } from '@/platform/device/phone';

/** The e-mail field of an account: password managers file the password under it. */
export const emailInputProps = {
  label: 'Email',
  isRequired: true,
  keyboardType: 'email-address',
  autoCapitalize: 'none',
  autoComplete: 'email',
  textContentType: phoneOS === 'ios' ? 'username' : 'emailAddress',
  caretHidden: false,
  privacy: 'encrypt',
} as const;
