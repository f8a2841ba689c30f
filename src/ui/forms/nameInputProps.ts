const required = { isRequired: true, privacy: 'encrypt' } as const;

/** The props that make a text field the first name of whoever fills in the form. */
export const firstNameInputProps = {
  ...required,
  label: 'First Name',
  autoComplete: 'given-name',
  textContentType: 'givenName',
} as const;

export const lastNameInputProps = {
  ...required,
  label: 'Last Name',
  autoComplete: 'family-name',
  textContentType: 'familyName',
} as const;
