import { useController } from 'react-hook-form';
import type { StyleProp, ViewStyle } from 'react-native';
import { CheckboxFieldLayout, type CheckboxFieldLook } from './CheckboxFieldLayout';

interface Props extends CheckboxFieldLook {
  name: string;
  isRequired?: boolean;
  /** The style of the box. */
  checkboxStyle?: StyleProp<ViewStyle>;
}

/** `CheckboxField` for react-hook-form. */
export function BoundCheckboxField({ name, ...look }: Props) {
  const { field } = useController({ name });
  return <CheckboxFieldLayout {...look} value={!!field.value} setValue={field.onChange} />;
}
