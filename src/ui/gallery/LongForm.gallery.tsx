import { TextField } from '../forms/TextField';
import { useForm } from '../forms/useForm';
import { isRequired, maximumLengthOf } from '../validation/formValidators';

const names = Array.from({ length: 15 }, (_, index) => `Field ${index + 1}`);
const checks = [isRequired(), maximumLengthOf(500)];

/** What `longForm.bench.ts` types into. */
export function LongForm() {
  const { useField } = useForm(Object.fromEntries(names.map((name) => [name, 'a'])));
  return names.map((name) => (
    <TextField
      key={name}
      label={name}
      // biome-ignore lint/correctness/useHookAtTopLevel: always the same fields in the same order
      field={useField(name, checks)}
      clearable
    />
  ));
}
