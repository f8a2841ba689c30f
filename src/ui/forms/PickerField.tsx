import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { phoneOS } from '@/platform/device/phone';
import { palette } from '../base/palette';
import { outlinedBox, scale } from '../base/scale';
import { typography } from '../base/typography';
import { Picker, type PickerItem } from '../controls/Picker';
import { FieldErrorMessage } from './FieldErrorMessage';
import { FieldLabel } from './FieldLabel';
import type { FormField } from './FormField';
import { defaultPlaceholderColor } from './SimpleInput';
import { useFieldError } from './useFieldError';
import { useFollowed } from './useFollowed';

interface Props {
  field: FormField<string | undefined>;
  label: string;
  labelStyles?: StyleProp<TextStyle>;
  options: readonly PickerItem<string>[];
  /** The style of the box around the choice. */
  inputStyle?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
  accessibilityHint?: string;
  disabled?: boolean;
  isRequired?: boolean;
}

const placeholder: PickerItem<string> = { label: 'State', value: '' };

/** A picker for a US state. Its errors show immediately, even before it is touched. */
export function PickerField({
  field,
  label,
  labelStyles,
  options,
  inputStyle,
  containerStyle,
  accessibilityLabel = label,
  accessibilityHint,
  disabled = false,
  isRequired = false,
}: Props) {
  const { value = '', setValue, errors } = useFollowed(field);
  const { errorId, fieldProps } = useFieldError(errors.join(' '), accessibilityHint);
  return (
    <View style={containerStyle}>
      <FieldLabel style={labelStyles} isRequired={isRequired}>
        {label}
      </FieldLabel>
      <View style={[styles.box, inputStyle, errors.length > 0 && styles.invalid]}>
        <Picker
          items={options}
          selected={value}
          onSelect={setValue}
          placeholder={placeholder}
          large
          disabled={disabled}
          accessibilityLabel={accessibilityLabel}
          {...fieldProps}
          style={styles.picker}
          textStyle={[styles.text, disabled && styles.disabled]}
          placeholderStyle={styles.placeholder}
        />
      </View>
      <FieldErrorMessage id={errorId} errors={errors} showErrors showAllErrors />
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    ...outlinedBox,
    height: scale(48),
    justifyContent: 'center',
    marginVertical: scale(8),
    paddingHorizontal: scale(8),
  },
  invalid: { borderColor: palette.orvaneRed },
  // On an iPhone the picker itself leaves more room for its arrow.
  picker: { paddingRight: phoneOS === 'ios' ? 0 : scale(12) },
  text: typography.label,
  disabled: { color: palette.mediumVoid },
  placeholder: { color: defaultPlaceholderColor },
});
