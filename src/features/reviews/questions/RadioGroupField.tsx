import { StyleSheet, View } from 'react-native';
import { scale } from '@/ui/base/scale';
import { FieldLabel } from '@/ui/forms/FieldLabel';
import type { FormField } from '@/ui/forms/FormField';
import { useFollowed } from '@/ui/forms/useFollowed';
import { ChoiceButton, choiceListStyles } from '../common/ChoiceButton';

interface Props<Value> {
  field: FormField<Value>;
  options: readonly { label: string; value: Value }[];
  label: string;
  accessibilityLabel?: string;
  isRequired?: boolean;
  shape: 'block' | 'tag';
  /** Called when another option is chosen. */
  onChangeValue?: () => void;
}

/** A form's choice of one among a few options. It shows no errors. */
export function RadioGroupField<Value extends string | undefined>({
  field,
  options,
  label,
  accessibilityLabel = label,
  isRequired = false,
  shape,
  onChangeValue,
}: Props<Value>) {
  const { value, setValue } = useFollowed(field);
  const choose = (chosen: Value) => {
    if (chosen === value) return;
    setValue(chosen);
    onChangeValue?.();
  };
  return (
    <View role="radiogroup" accessibilityLabel={accessibilityLabel} style={styles.group}>
      <FieldLabel isRequired={isRequired}>{label}</FieldLabel>
      <View style={choiceListStyles[shape]}>
        {options.map((option) => (
          <ChoiceButton
            key={option.label}
            shape={shape}
            label={option.label}
            checked={option.value === value}
            onPress={() => choose(option.value)}
          />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({ group: { gap: scale(8), marginBottom: scale(20) } });
