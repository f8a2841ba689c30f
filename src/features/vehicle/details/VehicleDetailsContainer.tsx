import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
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
  // It has just been deleted, and the garage is about to show.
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
