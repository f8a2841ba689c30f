import { useCallback, useLayoutEffect, useState } from 'react';
import type { FieldValidator } from '../validation/FieldValidator';
import { FieldHandle } from './FieldHandle';
import type { AutoFocusOptions } from './FormAutoFocus';
import type { FormField } from './FormField';
import { FormModel } from './FormModel';
import { type FormState, getValues } from './formReducer';
import type { FieldErrors } from './pickFieldErrors';
import { useFollowed } from './useFollowed';
import { useFormAutoFocus } from './useFormAutoFocus';

export type Form<Values> = {
  readonly form: Readonly<FormState<Values>>;
  /**
   * A hook: call it for the same fields in the same order in every render. An inline list of validators works, but
   * runs after every render of the screen; a constant or memoized one runs only when the value or the list changes.
   */
  useField<Name extends keyof Values>(
    name: Name,
    validators?: readonly FieldValidator<Values[Name]>[],
  ): FormField<Values[Name]>;
  /** Calls the handler with the values if every field is valid. */
  onSubmit(handler: (values: Values) => void): void;
  updateForm(values: Partial<Values>): void;
  /** Restores the initial values passed in the latest render. */
  resetForm(): void;
  /** Shows the server's messages on their fields until the values there change: `error.data?.errors`. */
  applyExternalErrors(errors?: FieldErrors): void;
  focusField(name: keyof Values): void;
  removeFocus(): void;
  readonly wasSubmitted: boolean;
  /** Some value differs from the initial value passed in the latest render. */
  readonly wasChanged: boolean;
  value(): Values;
};

/**
 * Keeps a form for the screen that calls it. The screen renders again only for what it reads itself (`isValid`,
 * `wasChanged`, the `value` of a field), not for each key press.
 *
 *     const { form, useField, onSubmit } = useForm({ email: '', password: '' }, { order: ['email', 'password'] });
 *     return (
 *       <>
 *         <TextField field={useField('email', emailChecks)} label="Email" />
 *         <PasswordField field={useField('password', passwordChecks)} label="Password" />
 *         <SubmitButton disabled={!form.isValid} handleSubmit={() => onSubmit(signIn)}>
 */
export function useForm<Values extends object>(
  initialValues: Values,
  options?: AutoFocusOptions<keyof Values & string>,
): Form<Values> {
  const autoFocus = useFormAutoFocus(options);
  const [model] = useState(() => new FormModel(initialValues, autoFocus));
  const [useField] = useState(() => useFormField.bind(null, model));
  useLayoutEffect(() => model.setInitialValues(initialValues), [model, initialValues]);
  const form = useFollowed(model);
  const resetForm = useCallback(() => model.resetForm(initialValues), [model, initialValues]);
  const value = useCallback(() => getValues(form.fields), [form]);
  const result: Form<Record<string, unknown>> = {
    form,
    useField,
    value,
    resetForm,
    onSubmit: model.onSubmit,
    updateForm: model.updateForm,
    applyExternalErrors: model.applyExternalErrors,
    focusField: autoFocus.focusField,
    removeFocus: autoFocus.removeFocus,
    // Getters, so that only the components that read them re-render.
    get wasSubmitted() {
      return form.wasSubmitted;
    },
    get wasChanged() {
      return form.wasChanged;
    },
  };
  // The model knows its fields by name only.
  return result as unknown as Form<Values>;
}

/** Implements the `useField` that `useForm` binds to its form. */
function useFormField(form: FormModel, name: string, validators?: readonly FieldValidator<unknown>[]) {
  const [handle] = useState(() => new FieldHandle(form, name));
  // Layout effects, so that a value never shows with another value's errors.
  useLayoutEffect(() => form.use(handle), [form, handle]);
  useLayoutEffect(() => {
    handle.validators = validators;
    if (validators) form.validateField(handle);
  }, [form, handle, validators]);
  return useFollowed(handle);
}
