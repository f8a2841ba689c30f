import { useState } from 'react';
import { useController } from 'react-hook-form';
import type { FieldValidator } from '../validation/FieldValidator';
import { TextFieldLayout, type TextFieldLook } from './TextFieldLayout';

export type BoundTextFieldProps = TextFieldLook & {
  /** Where the form keeps the value; "photo.caption" for a nested one. */
  name: string;
  validate?: FieldValidator;
  /** A message of the screen's own, after that of the form. */
  error?: string;
  hideErrorMessage?: boolean;
  showErrorsWhenFocused?: boolean;
};

/**
 * `TextField` for a form of react-hook-form, whose `FormProvider` stands above it. No error shows before the user has
 * been in the field and left it.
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
