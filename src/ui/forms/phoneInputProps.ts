import { phoneOS } from '@/platform/device/phone';
import { PhoneFormatter } from './PhoneFormatter';

export const phonePlaceholder = 'Enter your mobile number';

/** What makes a text field one for phone numbers, whatever the screen says. */
export const phoneInputProps = {
  keyboardType: phoneOS === 'android' ? 'numeric' : 'phone-pad',
  returnKeyType: 'done',
  autoComplete: 'tel',
  textContentType: 'telephoneNumber',
  formatter: PhoneFormatter,
} as const;
