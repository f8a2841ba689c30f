import { memo } from 'react';
import { useSelector } from 'react-redux';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { getDefaultVehicle } from '@/core/store/garage';
import { getShortVehicleName, getVehicleIcon } from '@/features/vehicle/common/vehicleUtils';
import { scale } from '@/ui/base/scale';
import { HomeCard } from './HomeCard';

interface Props {
  isDefaultVehicleLoading: boolean;
  openVehicleTray: () => void;
}

/** Shows the default vehicle, or asks the shopper to add one. */
export const HomeVehicle = memo(function HomeVehicle({ isDefaultVehicleLoading, openVehicleTray }: Props) {
  const vehicle = useSelector(getDefaultVehicle);
  const onPress = () => {
    const label = vehicle ? 'select a vehicle tray' : 'add a vehicle';
    AnalyticsService.trackGAEvent({ category: EventCategory.Home, action: 'vehicle card', label });
    if (vehicle) openVehicleTray();
    else NavigationService.navigate(Routes.VehicleWizard({}));
  };
  return (
    <HomeCard
      Icon={getVehicleIcon(vehicle)}
      iconMargin={scale(7)}
      isLoading={isDefaultVehicleLoading}
      title={vehicle ? getShortVehicleName(vehicle) : 'Add a Vehicle to See Exact Fit Parts'}
      withPrompt={!vehicle}
      onPress={onPress}
    >
      {vehicle?.engine}
    </HomeCard>
  );
});
