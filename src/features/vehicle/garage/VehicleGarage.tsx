import { useEffect, useMemo, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import type { OilUrlFilters } from '@/core/navigation/routeParams';
import { palette } from '@/ui/base/palette';
import { scale, shadow } from '@/ui/base/scale';
import { Icon } from '@/ui/controls/Icon';
import { IconButton } from '@/ui/controls/IconButton';
import { AddIcon } from '@/ui/icons/vehicleIcons';
import { VehicleType } from '../common/VehicleType';
import { EmptyGarage } from './EmptyGarage';
import { VehicleList, type VehicleListProps } from './VehicleList';

interface Props extends VehicleListProps {
  /** Passed on to the wizard. */
  urlSelectedOilFilters?: OilUrlFilters;
  /** Name of the builder that needs a vehicle. Builders have no parts for motorcycles. */
  bundleBuilderType?: string;
}

/** The vehicle list with its "Add Vehicle" button; also the vehicle picker of the project builders. */
export function VehicleGarage({ vehicles, urlSelectedOilFilters, bundleBuilderType, ...list }: Props) {
  const withMotorcycles = !bundleBuilderType;
  const shownVehicles = useMemo(
    () => (withMotorcycles ? vehicles : vehicles.filter(({ type }) => type !== VehicleType.Motorcycle)),
    [vehicles, withMotorcycles],
  );
  const addVehicle = () =>
    NavigationService.navigate(Routes.VehicleWizard({ withMotorcycles, urlSelectedOilFilters }));

  const addMissingVehicle = useRef(() => {
    if (bundleBuilderType && shownVehicles.length === 0) addVehicle();
  });
  useEffect(() => addMissingVehicle.current(), []);

  return (
    <View style={styles.garage}>
      {shownVehicles.length > 0 ? (
        <VehicleList {...list} vehicles={shownVehicles} />
      ) : (
        <EmptyGarage bundleBuilderType={bundleBuilderType} />
      )}
      <IconButton
        accessibilityLabel="Add Vehicle"
        onPress={addVehicle}
        Icon={<Icon Image={AddIcon} imageSize={scale(24)} />}
        style={styles.add}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  garage: { flex: 1 },
  add: {
    position: 'absolute',
    right: scale(16),
    bottom: scale(24),
    width: scale(56),
    height: scale(56),
    borderRadius: scale(28),
    backgroundColor: palette.orvaneYellow,
    ...shadow,
  },
});
