import type { UserVehicle } from '@client/contract/vehicles/garage';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { scale } from '@/ui/base/scale';
import { ActionButton } from '@/ui/controls/ActionButton';
import { SelectableCardLayout } from '@/ui/controls/SelectableCardLayout';
import { getVehicleName } from '../common/vehicleUtils';
import { VehicleCardBody } from './VehicleCardBody';

interface Props {
  vehicle: UserVehicle;
  isDefault: boolean;
  contentStyles?: StyleProp<ViewStyle>;
  setDefault: (vehicleId: string) => void;
}

/** A vehicle of the garage: a press makes it the default one, its button leads to its details. */
export const VehicleCard = ({ vehicle, isDefault, contentStyles, setDefault }: Props) => (
  <SelectableCardLayout
    isSelected={isDefault}
    onPress={() => setDefault(vehicle.id)}
    actions={
      <View style={styles.actions}>
        <ActionButton
          color="diminished"
          accessibilityHint={getVehicleName(vehicle)}
          onPress={() => NavigationService.navigate(Routes.VehicleDetails({ vehicleId: vehicle.id }))}
        >
          Vehicle Info
        </ActionButton>
      </View>
    }
  >
    <VehicleCardBody vehicle={vehicle} withSelectLabel isDefault={isDefault} contentStyles={contentStyles} />
  </SelectableCardLayout>
);

const styles = StyleSheet.create({ actions: { paddingHorizontal: scale(16), paddingBottom: scale(16) } });
