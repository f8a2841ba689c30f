import type { VehicleAttributes } from '@client/contract/vehicles/vehicle';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Picker } from '@/ui/controls/Picker';
import { inaccessible } from '@/ui/controls/viewUtils';
import type { AttributeOption } from './useAttributeCascade';

interface Props {
  attribute: VehicleAttributes;
  selectedOptionId?: number;
  onChangeValue: (option: AttributeOption) => void;
  disabled?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
}

export function AttributePicker({
  attribute: { label, options },
  selectedOptionId,
  onChangeValue,
  disabled = false,
  containerStyle,
}: Props) {
  const invitation = `Select ${label}`;
  return (
    <View style={containerStyle}>
      {/* Hidden from screen readers: the picker has the same label. */}
      <ScaledText {...inaccessible()} style={[styles.label, disabled && styles.disabledText]}>
        {label}
      </ScaledText>
      <View style={[styles.box, disabled && styles.disabledBox]}>
        <Picker<number | undefined>
          items={options.map(({ id, description }) => ({ label: description, value: id }))}
          selected={selectedOptionId}
          placeholder={selectedOptionId === undefined ? { label: invitation, value: undefined } : undefined}
          onSelect={(chosenId) => {
            const option = options.find(({ id }) => id === chosenId);
            if (option) onChangeValue(option);
          }}
          selectOnFocus={false}
          large
          disabled={disabled}
          arrowColor={disabled ? palette.lighterVoid : undefined}
          placeholderStyle={disabled && styles.disabledText}
          accessibilityLabel={label}
          accessibilityHint={invitation}
          style={styles.picker}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  label: { ...typography.smallDemi, marginBottom: scale(4) },
  box: { borderWidth: scale(1), borderRadius: scale(8), borderColor: palette.lightVoid },
  disabledBox: { borderColor: palette.mildGray, backgroundColor: palette.slightGray },
  disabledText: { color: palette.darkGray },
  picker: { height: 'auto', minHeight: scale(48) },
});
