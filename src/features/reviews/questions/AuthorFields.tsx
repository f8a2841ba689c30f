import { useEffect } from 'react';
import { useUserProfile } from '@/core/api/useUserProfile';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { phoneOS } from '@/platform/device/phone';
import { CheckboxField } from '@/ui/forms/CheckboxField';
import type { FormField } from '@/ui/forms/FormField';
import { TextField } from '@/ui/forms/TextField';
import type { Form } from '@/ui/forms/useForm';
import { agreementLabel, SubmitTerms } from '../common/SubmitTerms';
import { validators } from './validators';

export const emptyAuthor = { email: '', firstName: '', location: '', agreed: false };
export const authorFieldOrder = ['email', 'firstName', 'location'] as const;

type Author = typeof emptyAuthor;

/** The author's details as they are sent to the API. */
export const toAuthorRequest = ({ email, firstName, location }: Author) => ({
  email: email.trim(),
  firstName: firstName.trim(),
  location: location.trim(),
});

// Android's password keyboard is the one without suggestions.
const plainKeyboard = phoneOS === 'ios' ? 'ascii-capable' : 'visible-password';

function prefill(field: FormField<string>, value: string | undefined) {
  if (value && !field.touched) field.setValue(value);
}

/** Who asks or answers, filled in from their profile, and their agreement to the terms. */
export function AuthorFields({ useField }: Pick<Form<Author>, 'useField'>) {
  const email = useField('email', validators.email);
  const firstName = useField('firstName', validators.firstName);
  const location = useField('location', validators.location);
  const agreed = useField('agreed', validators.agreed);

  const profile = useUserProfile();
  const fillFrom = useStableCallback((user: typeof profile) => {
    prefill(firstName, user?.firstName);
    prefill(email, user?.email);
  });
  useEffect(() => fillFrom(profile), [profile]);

  return (
    <>
      <TextField
        field={email}
        label="Email:"
        isRequired
        placeholder="name@example.com"
        autoCapitalize="none"
        keyboardType="email-address"
        autoComplete="email"
        textContentType="username"
        privacy="encrypt"
      />
      <TextField
        field={firstName}
        label="First Name:"
        isRequired
        placeholder="Enter First Name"
        keyboardType={plainKeyboard}
        autoComplete="given-name"
        textContentType="givenName"
        privacy="encrypt"
      />
      <TextField
        field={location}
        label="Your Location:"
        isRequired
        placeholder="Ex. Denver, CO"
        keyboardType={plainKeyboard}
      />
      <SubmitTerms checkboxComponent={<CheckboxField field={agreed} label={agreementLabel} isRequired />} />
    </>
  );
}
