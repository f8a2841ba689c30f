import { phoneOS } from '@/platform/device/phone';
import { PhoneFormatter } from './PhoneFormatter';

export const phonePlaceholder = 'Enter your mobile number';

/** The props that make a text field a phone field; they override the screen's. */
export const phoneInputProps = {
  keyboardType: phoneOS === 'android' ? 'numeric' : 'phone-pad',
  returnKeyType: 'done',
  autoComplete: 'tel',
  textContentType: 'telephoneNumber',
  formatter: PhoneFormatter,
} as const;
