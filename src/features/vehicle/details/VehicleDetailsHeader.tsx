import { StyleSheet } from 'react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useActions } from '@/core/store/useActions';
import { manageIsLoadingFlag } from '@/core/streams/manageIsLoadingFlag';
import { useCleanup } from '@/core/streams/useCleanup';
import { removeVehicle } from '@/core/thunks/garageActions';
import { ToastService } from '@/core/toasts/ToastService';
import { showAlert } from '@/platform/system/alert';
import { palette } from '@/ui/base/palette';
import { VehicleHeader } from '../wizard/VehicleHeader';

type VehicleDetailsHeaderProps = {
  vehicleId: string;
  setIsDeletionInProgress: (isInProgress: boolean) => void;
};

const actions = { removeVehicle };

export function VehicleDetailsHeader({ vehicleId, setIsDeletionInProgress }: VehicleDetailsHeaderProps) {
  const store = useActions(actions);
  const cleanup = useCleanup();
  const openGarage = () => NavigationService.navigate(Routes.VehicleGarage());
  const deleteVehicle = () => {
    const deletion = store
      .removeVehicle(vehicleId)
      .pipe(manageIsLoadingFlag(setIsDeletionInProgress))
      .subscribe({
        next: openGarage,
        error: (error) => {
          ToastService.showWarningToast(error);
          openGarage();
        },
      });
    cleanup.add(deletion);
  };
  const confirmDeletion = () =>
    showAlert('Are you sure you want to delete this vehicle?', '', [
      { text: 'Cancel', style: 'cancel' },
      { text: 'Delete', style: 'destructive', onPress: deleteVehicle },
    ]);
  return (
    <VehicleHeader
      title="Your Vehicle"
      navigateBack={() => NavigationService.pop()}
      buttonLabel="Delete"
      onButtonPress={confirmDeletion}
      buttonTextStyle={styles.delete}
    />
  );
}

const styles = StyleSheet.create({ delete: { color: palette.orvaneRed } });
