import type { VehicleWithSpec } from '@client/contract/vehicles/vehicle';
import { StyleSheet, View } from 'react-native';
import { logger } from '@/core/api/logger';
import type { VehicleSearchParams } from '@/core/navigation/routeParams';
import { useTask } from '@/core/streams/useTask';
import { ToastService } from '@/core/toasts/ToastService';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { CardLayout } from '@/ui/controls/CardLayout';
import { LoadingScreen } from '@/ui/screen/LoadingScreen';
import { VehicleCardBody } from '../garage/VehicleCardBody';
import { SearchedValue } from './SearchedValue';
import { useSaveFoundVehicle } from './useSaveFoundVehicle';

interface Props {
  searchParams: VehicleSearchParams;
  vehicles: readonly VehicleWithSpec[];
  oldVehicleId?: string;
}

/** Lets the user pick their vehicle from several search results. */
export function MultipleVehicles({ searchParams, vehicles, oldVehicleId }: Props) {
  const { save, confirmation } = useSaveFoundVehicle(oldVehicleId);
  const [run, isSaving] = useTask();
  const select = (vehicle: VehicleWithSpec) =>
    run(() => save(vehicle), {
      error: (error) => {
        logger.error('Error selecting vehicle', error);
        const action = oldVehicleId ? 'editing' : 'adding';
        ToastService.showErrorToast(`Error ${action} the vehicle. Please try again.`);
      },
    });
  return (
    <View style={styles.results}>
      <View style={styles.heading}>
        <ScaledText accessibilityRole="header" style={styles.title}>
          Vehicles Found with the {searchParams.type}:
        </ScaledText>
        <SearchedValue searchParams={searchParams} />
      </View>
      {vehicles.map((vehicle) => (
        <CardLayout
          key={vehicle.id}
          accessibilityRole="button"
          onPress={isSaving ? undefined : () => select(vehicle)}
        >
          <VehicleCardBody vehicle={vehicle} withSelectLabel />
        </CardLayout>
      ))}
      <LoadingScreen isLoading={isSaving} mustFinish />
      {confirmation}
    </View>
  );
}

const styles = StyleSheet.create({
  results: { paddingBottom: scale(24) },
  heading: { paddingTop: scale(24), paddingHorizontal: scale(16) },
  title: typography.body,
});
