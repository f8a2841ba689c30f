import { StyleSheet, View } from 'react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import type { VehicleInProgress } from '@/core/navigation/routeParams';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { LicensePlateIcon, VinIcon } from '@/ui/icons/vehicleIcons';
import { ScrollableGridButton } from './ScrollableGridButton';
import { VehicleWizardTypeStyles } from './VehicleWizardTypeStyles';

interface Props {
  disabled?: boolean;
  vehicleWizardParams: VehicleInProgress;
}

/** The shortcuts past the wizard: scanning or entering a VIN, and the plate search. */
export function VehicleWizardTypeAlternatives({
  disabled = false,
  vehicleWizardParams: { id: oldVehicleId },
}: Props) {
  return (
    <>
      <ScaledText accessibilityRole="header" style={VehicleWizardTypeStyles.title}>
        Search for Vehicle
      </ScaledText>
      <View style={styles.row}>
        <ScrollableGridButton
          label="Enter VIN"
          Icon={VinIcon}
          disabled={disabled}
          onPress={() => NavigationService.navigate(Routes.VehicleScanVin({ oldVehicleId }))}
        />
        <ScrollableGridButton
          label="License Plate"
          Icon={LicensePlateIcon}
          disabled={disabled}
          onPress={() => NavigationService.navigate(Routes.VehicleSearchByLicensePlate({ oldVehicleId }))}
        />
      </View>
    </>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: scale(14) } });
