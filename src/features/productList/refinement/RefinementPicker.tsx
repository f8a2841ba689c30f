import { StyleSheet, View } from 'react-native';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Picker } from '@/ui/controls/Picker';
import { inaccessible } from '@/ui/controls/viewUtils';

interface Props<Option> {
  options: readonly Option[];
  selected: Option;
  onSelect: (option: Option) => void;
}

/** The "Sort By" row. */
export function RefinementPicker<Option extends { label: string }>({
  options,
  selected,
  onSelect,
}: Props<Option>) {
  return (
    <View style={styles.row}>
      <ScaledText {...inaccessible()} style={styles.label}>
        Sort By
      </ScaledText>
      <Picker
        accessibilityLabel="Sort By"
        items={options.map(({ label }) => ({ label, value: label }))}
        selected={selected.label}
        onSelect={(_label, index) => {
          const option = options[index];
          if (option) onSelect(option);
        }}
        style={styles.picker}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: scale(12), margin: scale(16) },
  label: { ...typography.bodyBold, flexShrink: 0 },
  picker: {
    flexGrow: 1,
    flexShrink: 1,
    width: scale(278),
    height: scale(48),
    borderWidth: scale(1),
    borderRadius: scale(4),
    borderColor: palette.mildGray,
  },
});
