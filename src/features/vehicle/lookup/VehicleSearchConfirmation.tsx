import type { FullVehicle } from '@client/contract/vehicles/vehicle';
import { NavigationService } from '@/core/navigation/NavigationService';
import { ConfirmationPopup } from '../wizard/ConfirmationPopup';
import { useRouteBeforeVehicleFlow } from '../wizard/useRouteBeforeVehicleFlow';

interface Props {
  isVisible: boolean;
  setIsVisible: (isVisible: boolean) => void;
  isEditing?: boolean;
  vehicle?: FullVehicle;
}

/** Confirms the vehicle that a search has led to, then goes back to where the search was opened. */
export function VehicleSearchConfirmation({ isVisible, setIsVisible, isEditing = false, vehicle }: Props) {
  const getRouteBefore = useRouteBeforeVehicleFlow();
  return (
    <ConfirmationPopup
      vehicle={vehicle}
      isEditing={isEditing}
      isVisible={isVisible}
      hideModal={() => setIsVisible(false)}
      modalDidHide={() => NavigationService.returnTo(getRouteBefore({ vehicleId: vehicle?.id }))}
    />
  );
}
