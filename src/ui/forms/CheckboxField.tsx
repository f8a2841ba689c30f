import { CheckboxFieldLayout, type CheckboxFieldLook } from './CheckboxFieldLayout';
import type { FormField } from './FormField';
import { useFollowed } from './useFollowed';

type CheckboxFieldProps = CheckboxFieldLook & {
  field: FormField<boolean | undefined>;
  isRequired?: boolean;
};

/** A checkbox of a form. It shows no errors. */
export function CheckboxField({ field, ...look }: CheckboxFieldProps) {
  const { value = false, setValue } = useFollowed(field);
  return <CheckboxFieldLayout {...look} value={value} setValue={setValue} />;
}
