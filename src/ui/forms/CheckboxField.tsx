import { CheckboxFieldLayout, type CheckboxFieldLook } from './CheckboxFieldLayout';
import type { FormField } from './FormField';
import { useFollowed } from './useFollowed';

interface Props extends CheckboxFieldLook {
  field: FormField<boolean | undefined>;
  isRequired?: boolean;
}

/** A checkbox of a form. It shows no errors. */
export function CheckboxField({ field, ...look }: Props) {
  const { value = false, setValue } = useFollowed(field);
  return <CheckboxFieldLayout {...look} value={value} setValue={setValue} />;
}
