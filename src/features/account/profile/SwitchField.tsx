import { CustomSwitch } from '@/ui/controls/CustomSwitch';
import type { FormField } from '@/ui/forms/FormField';
import { useFollowed } from '@/ui/forms/useFollowed';

interface Props {
  field: FormField<boolean>;
  onValueChange: (value: boolean) => void;
  accessibilityLabel: string;
}

/** A switch for a form field. */
export function SwitchField({ field, onValueChange, accessibilityLabel }: Props) {
  const { value, setValue } = useFollowed(field);
  const change = (isOn: boolean) => {
    onValueChange(isOn);
    setValue(isOn);
  };
  return <CustomSwitch value={value} onValueChange={change} accessibilityLabel={accessibilityLabel} />;
}
