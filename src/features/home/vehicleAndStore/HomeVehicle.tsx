import { memo } from 'react';
import { useSelector } from 'react-redux';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { getDefaultVehicle } from '@/core/store/garage';
import { getShortVehicleName, getVehicleIcon } from '@/features/vehicle/common/vehicleUtils';
import { HomeCard } from './HomeCard';

interface Props {
  isDefaultVehicleLoading: boolean;
  openVehicleTray: () => void;
}

/** Shows the default vehicle, or asks the shopper to add one. */
export const HomeVehicle = memo(function HomeVehicle({ isDefaultVehicleLoading, openVehicleTray }: Props) {
  const vehicle = useSelector(getDefaultVehicle);
  const reportAnd = (label: string, open: () => void) => () => {
    AnalyticsService.trackGAEvent({ category: EventCategory.Home, action: 'vehicle card', label });
    open();
  };
  if (vehicle) {
    return (
      <HomeCard
        isLoading={isDefaultVehicleLoading}
        Icon={getVehicleIcon(vehicle)}
        title={getShortVehicleName(vehicle)}
        onPress={reportAnd('select a vehicle tray', openVehicleTray)}
      >
        {vehicle.engine}
      </HomeCard>
    );
  }
  return (
    <HomeCard
      isLoading={isDefaultVehicleLoading}
      withPrompt
      Icon={getVehicleIcon()}
      title="Add a Vehicle to See Exact Fit Parts"
      onPress={reportAnd('add a vehicle', () => NavigationService.navigate(Routes.VehicleWizard({})))}
    />
  );
});
