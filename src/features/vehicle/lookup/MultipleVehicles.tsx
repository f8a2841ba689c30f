import type { VehicleWithSpec } from '@client/contract/vehicles/vehicle';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { logger } from '@/core/api/logger';
import type { VehicleSearchParams } from '@/core/navigation/routeParams';
import { manageIsLoadingFlag } from '@/core/streams/manageIsLoadingFlag';
import { useCleanup } from '@/core/streams/useCleanup';
import { ToastService } from '@/core/toasts/ToastService';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { scaleFont } from '@/ui/base/scaleFont';
import { CardLayout } from '@/ui/controls/CardLayout';
import { LoadingScreen } from '@/ui/screen/LoadingScreen';
import { VehicleCardBody } from '../garage/VehicleCardBody';
import { SearchedValue } from './SearchedValue';
import { useSaveFoundVehicle } from './useSaveFoundVehicle';

type MultipleVehiclesProps = {
  searchParams: VehicleSearchParams;
  vehicles: readonly VehicleWithSpec[];
  oldVehicleId?: string;
};

/** Lets the user tell which of the found vehicles is his. */
export function MultipleVehicles({ searchParams, vehicles, oldVehicleId }: MultipleVehiclesProps) {
  const [isSaving, setIsSaving] = useState(false);
  const { save, confirmation } = useSaveFoundVehicle(oldVehicleId);
  const cleanup = useCleanup();
  const select = (vehicle: VehicleWithSpec) => {
    const saving = save(vehicle)
      .pipe(manageIsLoadingFlag(setIsSaving))
      .subscribe({
        error: (error) => {
          logger.error('Error selecting vehicle', error);
          const action = oldVehicleId ? 'editing' : 'adding';
          ToastService.showErrorToast(`Error ${action} the vehicle. Please try again.`);
        },
      });
    cleanup.add(saving);
  };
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
      <LoadingScreen isLoading={isSaving} />
      {confirmation}
    </View>
  );
}

const styles = StyleSheet.create({
  results: { paddingBottom: scale(24) },
  heading: { paddingTop: scale(24), paddingHorizontal: scale(16) },
  title: {
    fontSize: scaleFont(16),
    fontWeight: FontWeight.Medium,
    lineHeight: scale(24),
    color: palette.orvaneVoid,
  },
});
