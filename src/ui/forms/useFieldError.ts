import { useId } from 'react';
import { Platform } from 'react-native';

/**
 * Ties an error to its field, so that screen readers read it with the field: `fieldProps` go to the control,
 * `errorId` to its `FieldErrorMessage`. Phones have no such relation and get the error in the hint.
 */
export function useFieldError(error: string | undefined, hint?: string) {
  const errorId = useId();
  const fieldProps =
    error && Platform.OS === 'web'
      ? { 'aria-invalid': true, 'aria-describedby': errorId }
      : { accessibilityHint: [error, hint].filter(Boolean).join(' ') || undefined };
  return { errorId, fieldProps };
}
