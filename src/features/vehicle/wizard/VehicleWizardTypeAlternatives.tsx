import { StyleSheet, View } from 'react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import type { VehicleInProgress } from '@/core/navigation/routeParams';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { ScrollableGridButton } from './ScrollableGridButton';
import { LicensePlateIcon, VinIcon } from './searchIcons';
import { VehicleWizardTypeStyles } from './VehicleWizardTypeStyles';

type VehicleWizardTypeAlternativesProps = { disabled?: boolean; vehicleWizardParams: VehicleInProgress };

/** The ways to a vehicle that are shorter than the wizard. */
export function VehicleWizardTypeAlternatives({
  disabled = false,
  vehicleWizardParams: { id: oldVehicleId },
}: VehicleWizardTypeAlternativesProps) {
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
