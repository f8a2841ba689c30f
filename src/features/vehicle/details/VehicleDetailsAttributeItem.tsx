import type { VehicleSpecAttributes } from '@client/contract/vehicles/vehicle';
import { StyleSheet, View } from 'react-native';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { LinkButton } from '@/ui/controls/LinkButton';
import { Picker } from '@/ui/controls/Picker';
import { TextButton } from '@/ui/controls/TextButton';
import { InfoIcon } from '@/ui/icons/commonIcons';
import { DetailLabel } from './DetailLabel';
import type { AttributeOption } from './useAttributeCascade';

interface Props {
  attribute: VehicleSpecAttributes;
  options?: readonly AttributeOption[];
  /** The value has been cleared and another one is to be chosen. */
  wasRemoved: boolean;
  /** Called when a value without alternatives is pressed. */
  onClick: () => void;
  onEdit: (option: AttributeOption) => void;
  onClear: () => void;
}

const noOptions: readonly AttributeOption[] = [];

export function VehicleDetailsAttributeItem({
  attribute: { attributeLabel, value, implicit },
  options = noOptions,
  wasRemoved,
  onClick,
  onEdit,
  onClear,
}: Props) {
  const selectedOption = wasRemoved ? undefined : options.find(({ description }) => description === value);
  const unselectedText = wasRemoved ? 'Empty Value' : value;
  return (
    <View style={styles.row}>
      <DetailLabel>{attributeLabel}</DetailLabel>
      {options.length > 1 || wasRemoved ? (
        <Picker<number | undefined>
          items={options.map(({ id, description }) => ({ label: description, value: id }))}
          selected={selectedOption?.id}
          placeholder={selectedOption ? undefined : { label: unselectedText, value: undefined }}
          onSelect={(chosenId) => {
            const option = options.find(({ id }) => id === chosenId);
            if (option) onEdit(option);
          }}
          selectOnFocus={false}
          showArrow={false}
          accessibilityLabel={attributeLabel}
          style={styles.picker}
          inputStyle={[styles.choice, wasRemoved && styles.missing]}
        />
      ) : (
        <TextButton onPress={onClick} style={styles.value}>
          <ScaledText style={styles.text}>{value}</ScaledText>
          <Icon Image={InfoIcon} imageSize={scale(16)} />
        </TextButton>
      )}
      {!wasRemoved && !implicit && (
        <LinkButton accessibilityLabel={`Clear ${attributeLabel}`} onPress={onClear} style={styles.clear}>
          Clear
        </LinkButton>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scale(12),
    minHeight: scale(48),
    borderTopWidth: scale(1),
    borderColor: palette.lightGray,
  },
  picker: { flex: 1, height: 'auto', minHeight: scale(48), paddingLeft: 0 },
  choice: {
    ...typography.label,
    paddingLeft: 0,
    paddingRight: 0,
    color: palette.mediumVoid,
    textDecorationLine: 'underline',
  },
  missing: { color: palette.darkBlue },
  value: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: scale(8), minHeight: scale(48) },
  text: { ...typography.body, flexShrink: 1 },
  clear: { ...typography.smallLabel, color: palette.darkBlue },
});
