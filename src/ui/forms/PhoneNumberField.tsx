import { useDelayedRender } from '../base/useDelayedRender';
import { phoneInputProps, phonePlaceholder } from './phoneInputProps';
import { TextField, type TextFieldProps } from './TextField';

/** A text field for a US mobile number. */
export function PhoneNumberField(props: TextFieldProps) {
  if (!useDelayedRender()) return null;
  return <TextField placeholder={phonePlaceholder} {...props} {...phoneInputProps} />;
}
