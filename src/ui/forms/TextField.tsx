import { memo } from 'react';
import type { FormField } from './FormField';
import { TextFieldLayout, type TextFieldLook } from './TextFieldLayout';
import { useFollowed } from './useFollowed';

export type TextFieldProps = TextFieldLook & {
  field: FormField<string | undefined>;
  /** Gives the input a red border for an error that the screen shows elsewhere. */
  highlightFieldOnExternalError?: boolean;
  hideErrorMessage?: boolean;
  /** Shows errors while the user is typing, instead of waiting until they are done. */
  showErrorsWhenFocused?: boolean;
  /** No errors show while the screen loads. */
  isScreenLoading?: boolean;
};

/**
 * A labelled form field. It shows an error once the user has left it, or immediately for a prefilled value.
 */
export const TextField = memo(function TextField({
  field,
  highlightFieldOnExternalError = false,
  hideErrorMessage = false,
  showErrorsWhenFocused = false,
  isScreenLoading = false,
  onFocus,
  onBlur,
  ...look
}: TextFieldProps) {
  const followed = useFollowed(field);
  const { value, errors } = followed;
  const showErrors =
    !hideErrorMessage &&
    !isScreenLoading &&
    (followed.touched || !!value) &&
    (followed.blurred || showErrorsWhenFocused) &&
    errors.length > 0;
  return (
    <TextFieldLayout
      returnKeyType={followed.keyEnterType}
      onSubmitEditing={followed.onPressKeyEnter}
      {...look}
      value={value}
      setValue={followed.setValue}
      errors={errors}
      showErrors={showErrors}
      isInvalid={showErrors || highlightFieldOnExternalError}
      focused={followed.focused}
      onFocus={() => followed.onFocus(onFocus)}
      onBlur={() => followed.onBlur(onBlur)}
    />
  );
});
