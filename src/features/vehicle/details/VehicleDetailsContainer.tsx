import { type RouteProp, useIsFocused, useNavigation, useRoute } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import type { RouteParams } from '@/core/navigation/routeParams';
import { getDefaultVehicleId, getVehicle } from '@/core/store/garage';
import type { RootState } from '@/core/store/RootState';
import { commonStyles } from '@/ui/display/commonStyles';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { useVehicleTypes } from '../wizard/useVehicleTypes';
import { VehicleDetails } from './VehicleDetails';
import { VehicleDetailsHeader } from './VehicleDetailsHeader';
import { VehicleDetailsSkeleton } from './VehicleDetailsSkeleton';

/** One vehicle of the garage. */
export function VehicleDetailsContainer() {
  const { vehicleId } = useRoute<RouteProp<RouteParams, 'VehicleDetails'>>().params;
  const { vehicleTypes, isLoadingTypes } = useVehicleTypes();
  const vehicle = useSelector((state: RootState) => getVehicle(state, vehicleId));
  const defaultVehicleId = useSelector(getDefaultVehicleId);
  const [isDeletionInProgress, setIsDeletionInProgress] = useState(false);
  // It may have left the garage while another screen was open, or by a reload of the browser preview.
  const { goBack } = useNavigation();
  const isGone = useIsFocused() && !vehicle;
  useEffect(() => {
    if (isGone) goBack();
  }, [isGone, goBack]);
  if (!vehicle) return null;
  return (
    <ScreenLayout
      style={{ container: commonStyles.pureBackground }}
      header={
        <VehicleDetailsHeader vehicleId={vehicleId} setIsDeletionInProgress={setIsDeletionInProgress} />
      }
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
