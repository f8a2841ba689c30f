import { useLayoutEffect, useState } from 'react';
import type { FieldValidator } from '../validation/FieldValidator';
import { FieldHandle } from './FieldHandle';
import type { FormModel } from './FormModel';
import { useFollowed } from './useFollowed';

/** The `useField` of `useForm`, which ties it to its form. */
export function useFormField(form: FormModel, name: string, validators?: readonly FieldValidator<unknown>[]) {
  const [handle] = useState(() => new FieldHandle(form, name));
  // Layout effects: a value is never shown with the checks of another one.
  useLayoutEffect(() => form.use(handle), [form, handle]);
  useLayoutEffect(() => {
    handle.validators = validators;
    if (validators) form.validateField(handle);
  }, [form, handle, validators]);
  return useFollowed(handle);
}
