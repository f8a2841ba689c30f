import { useState } from 'react';
import { useController } from 'react-hook-form';
import type { FieldValidator } from '../validation/FieldValidator';
import { TextFieldLayout, type TextFieldLook } from './TextFieldLayout';

export type BoundTextFieldProps = TextFieldLook & {
  /** Where the form keeps the value; "photo.caption" for a nested one. */
  name: string;
  validate?: FieldValidator;
  /** An error from the screen; the form's own takes precedence. */
  error?: string;
  hideErrorMessage?: boolean;
  showErrorsWhenFocused?: boolean;
};

/**
 * `TextField` for react-hook-form; needs a `FormProvider` above it. Errors show only after the user has
 * visited and left the field.
 */
export function BoundTextField({
  name,
  validate,
  error,
  hideErrorMessage = false,
  showErrorsWhenFocused = false,
  isRequired = false,
  onFocus,
  onBlur,
  ...look
}: BoundTextFieldProps) {
  const { field, fieldState } = useController({
    name,
    rules: validate && { validate: (value?: string) => validate(value) ?? true },
  });
  const [focused, setFocused] = useState(false);
  const [blurred, setBlurred] = useState(false);
  const errors = [fieldState.error?.message, error].filter((message) => !!message) as string[];
  const showErrors =
    !hideErrorMessage &&
    (fieldState.isTouched || !!field.value) &&
    (blurred || showErrorsWhenFocused) &&
    errors.length > 0;
  return (
    <TextFieldLayout
      {...look}
      isRequired={isRequired}
      optionalMarker=" (optional)"
      value={field.value}
      setValue={field.onChange}
      errors={errors}
      showErrors={showErrors}
      isInvalid={showErrors}
      focused={focused}
      onFocus={() => {
        onFocus?.();
        setFocused(true);
        setBlurred(false);
      }}
      onBlur={() => {
        onBlur?.();
        field.onBlur();
        setFocused(false);
        setBlurred(true);
      }}
    />
  );
}
