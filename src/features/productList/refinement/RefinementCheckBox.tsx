import { Platform, View } from 'react-native';
import type { FacetFilterOption } from '@/core/catalog/searchPreferences';
import { scale } from '@/ui/base/scale';
import { Checkbox } from '@/ui/controls/Checkbox';
import { Touchable } from '@/ui/controls/Touchable';
import { inert } from '@/ui/controls/viewUtils';
import { RefinementLabel } from './RefinementLabel';
import { refinementStyles } from './refinementStyles';

export type RefinementOption = FacetFilterOption & { imageUrl?: string };

export interface FilterHandlers {
  selectFilter: (option: RefinementOption) => void;
  deselectFilter: (option: RefinementOption) => void;
}

interface Props extends FilterHandlers {
  facetName: string;
  filterOption: RefinementOption;
  selected?: boolean;
  disabled?: boolean;
  /** Leaves out the line below the row. */
  last?: boolean;
}

/** One value of a facet. The whole row is the checkbox. */
export function RefinementCheckBox({
  facetName,
  filterOption,
  selected = false,
  disabled = false,
  selectFilter,
  deselectFilter,
  last,
}: Props) {
  const { value, imageUrl } = filterOption;
  const toggle = () => (selected ? deselectFilter : selectFilter)(filterOption);
  const valueText = selected ? 'checked' : 'not checked';
  return (
    <Touchable
      accessibilityRole="checkbox"
      accessibilityLabel={`${facetName} ${value}`}
      aria-checked={selected}
      // Browsers don't allow a value on a checkbox.
      aria-valuetext={Platform.OS === 'web' ? undefined : valueText}
      disabled={disabled}
      onPress={toggle}
      style={[refinementStyles.row, !last && refinementStyles.lineBelow]}
    >
      <RefinementLabel icon={value} imageUrl={imageUrl} iconSize={scale(24)} disabled={disabled}>
        {value}
      </RefinementLabel>
      <View {...inert(true)}>
        <Checkbox selected={selected} disabled={disabled} onPress={toggle} />
      </View>
    </Touchable>
  );
}
