import type { UserVehicle } from '@client/contract/vehicles/garage';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { getDefaultVehicleId, getVehicles } from '@/core/store/garage';
import {
  getDisabledTypeIconById,
  getShortVehicleName,
  getTypeIconById,
} from '@/features/vehicle/common/vehicleUtils';
import { FilterByVehicle } from '@/features/vehicle/garage/FilterByVehicle';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { RadioButton } from '@/ui/controls/RadioButton';
import { Touchable } from '@/ui/controls/Touchable';
import { TouchableBlock } from '@/ui/controls/TouchableBlock';
import { CustomCollapsible } from '@/ui/display/CustomCollapsible';
import { RefinementLabel } from './RefinementLabel';
import { trackRefinement } from './refinementAnalytics';
import { refinementStyles } from './refinementStyles';

interface Props {
  /** Searches are not limited to a vehicle. */
  disabled: boolean;
  selectedVehicleId?: string;
  onSelect: (vehicleId: string | undefined) => void;
  trackFilterByVehicle: (isOn: boolean) => void;
  unselectFitmentFilters: () => void;
}

function addVehicle() {
  trackRefinement('add vehicle button', 'sort and filter section');
  NavigationService.navigate(Routes.VehicleWizard({}));
}

/** The section that chooses which vehicle of the garage a search is for, if any. */
export function RefinementVehicles({
  disabled,
  selectedVehicleId,
  onSelect,
  trackFilterByVehicle,
  unselectFitmentFilters,
}: Props) {
  const vehicles = useSelector(getVehicles);
  const defaultVehicleId = useSelector(getDefaultVehicleId);
  const selectedVehicle = vehicles.find(({ id }) => id === selectedVehicleId);
  const choice = selectedVehicle ? getShortVehicleName(selectedVehicle) : 'Select Vehicle Used For Search';
  const summary = disabled ? 'Search Without Vehicle' : choice;

  const followSwitch = (isOn: boolean) => {
    trackFilterByVehicle(isOn);
    if (isOn) onSelect(selectedVehicleId ?? defaultVehicleId);
    else unselectFitmentFilters();
  };
  return (
    <CustomCollapsible
      initiallyCollapsed
      unmountChildrenWhenCollapsed
      title="Selected Vehicle"
      description={summary}
      accessibilityLabel={`Selected Vehicle ${summary}`}
      containerStyle={refinementStyles.section}
      headerStyle={refinementStyles.lineAbove}
    >
      <FilterByVehicle onToggled={followSwitch} containerStyle={styles.filterSwitch} />
      {vehicles.map((vehicle) => (
        <VehicleRow
          key={vehicle.id}
          vehicle={vehicle}
          selected={vehicle === selectedVehicle}
          disabled={disabled}
          onPress={() => onSelect(vehicle.id)}
        />
      ))}
      <TouchableBlock
        rounded
        label="Add a Vehicle"
        accessibilityLabel="Add a Vehicle"
        disabled={disabled}
        onPress={addVehicle}
        style={styles.add}
        textStyle={typography.smallLabelDemi}
      />
    </CustomCollapsible>
  );
}

interface RowProps {
  vehicle: UserVehicle;
  selected: boolean;
  disabled: boolean;
  onPress: () => void;
}

function VehicleRow({ vehicle, selected, disabled, onPress }: RowProps) {
  const name = getShortVehicleName(vehicle);
  const icon = (disabled ? getDisabledTypeIconById : getTypeIconById)(vehicle.type);
  return (
    <View style={[styles.vehicle, refinementStyles.lineBelow]}>
      <Touchable
        accessibilityRole="radio"
        accessibilityLabel={name}
        aria-selected={selected}
        onPress={onPress}
        style={[refinementStyles.row, styles.choice]}
      >
        <RefinementLabel
          icon={icon}
          iconSize={scale(26)}
          numberOfLines={1}
          disabled={disabled}
          style={styles.name}
        >
          {name}
        </RefinementLabel>
      </Touchable>
      <RadioButton
        a11yHidden
        checked={selected}
        disabled={disabled}
        onPress={onPress}
        buttonStyle={styles.radio}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  filterSwitch: { paddingHorizontal: 0 },
  vehicle: { flexDirection: 'row' },
  choice: { flex: 1 },
  name: { maxWidth: scale(270) },
  radio: { flexGrow: 0, flexShrink: 0, flexBasis: scale(36), marginRight: -scale(8), paddingRight: 0 },
  add: { flexBasis: 'auto', minHeight: scale(36), marginTop: scale(16), backgroundColor: palette.lightGray },
});
