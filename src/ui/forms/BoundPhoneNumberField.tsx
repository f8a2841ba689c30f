import { useDelayedRender } from '../base/useDelayedRender';
import { BoundTextField, type BoundTextFieldProps } from './BoundTextField';
import { phoneInputProps, phonePlaceholder } from './phoneInputProps';

/** `PhoneNumberField` for react-hook-form. */
export function BoundPhoneNumberField(props: BoundTextFieldProps) {
  if (!useDelayedRender()) return null;
  return <BoundTextField placeholder={phonePlaceholder} {...props} {...phoneInputProps} />;
}
