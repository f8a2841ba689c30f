import { useIsFocused, useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { useSelector } from 'react-redux';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { getDefaultVehicleId, getVehicle } from '@/core/store/garage';
import type { RootState } from '@/core/store/RootState';
import { useActions } from '@/core/store/useActions';
import { useTask } from '@/core/streams/useTask';
import { removeVehicle } from '@/core/thunks/garageActions';
import { ToastService } from '@/core/toasts/ToastService';
import { commonStyles } from '@/ui/display/commonStyles';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { useVehicleTypes } from '../wizard/useVehicleTypes';
import { VehicleDetails } from './VehicleDetails';
import { VehicleDetailsHeader } from './VehicleDetailsHeader';
import { VehicleDetailsSkeleton } from './VehicleDetailsSkeleton';

const actions = { removeVehicle };

/** The details screen of one vehicle in the garage. */
export function VehicleDetailsContainer() {
  const { vehicleId } = useRouteParams('VehicleDetails');
  const { vehicleTypes, isLoadingTypes } = useVehicleTypes();
  const vehicle = useSelector((state: RootState) => getVehicle(state, vehicleId));
  const defaultVehicleId = useSelector(getDefaultVehicleId);
  const store = useActions(actions);
  const [run, isDeletionInProgress] = useTask();
  const navigation = useNavigation();
  const openGarage = () => {
    if (navigation.isFocused()) NavigationService.returnTo(Routes.VehicleGarage());
  };
  const deleteVehicle = () =>
    run(() => store.removeVehicle(vehicleId), {
      next: openGarage,
      error: (error) => {
        ToastService.showWarningToast(error);
        openGarage();
      },
    });
  // It may have left the garage while another screen was open, or by a reload of the browser preview.
  const isGone = useIsFocused() && !vehicle;
  useEffect(() => {
    if (isGone) navigation.goBack();
  }, [isGone, navigation]);
  if (!vehicle) return null;
  return (
    <ScreenLayout
      style={{ container: commonStyles.pureBackground }}
      header={<VehicleDetailsHeader onDelete={deleteVehicle} />}
    >
      {isLoadingTypes || isDeletionInProgress ? (
        <VehicleDetailsSkeleton />
      ) : (
        <VehicleDetails
          key={vehicleId}
          vehicle={vehicle}
          vehicleType={vehicleTypes.find(({ id }) => id === vehicle.type)}
          onEdit={(routeName) => NavigationService.navigate(Routes[routeName]({ vehicle }))}
          defaultVehicleId={defaultVehicleId}
        />
      )}
    </ScreenLayout>
  );
}
