import type { VehicleWithSpec } from '@client/contract/vehicles/vehicle';
import { useState } from 'react';
import { tap } from 'rxjs';
import { NavigationService } from '@/core/navigation/NavigationService';
import { VehicleService } from '../common/VehicleService';
import { ConfirmationPopup } from '../wizard/ConfirmationPopup';
import { useRouteBeforeVehicleFlow } from '../wizard/useRouteBeforeVehicleFlow';

/**
 * Adds a found vehicle to the garage, or replaces the edited one. Render `confirmation` anywhere in the screen: it
 * opens after a successful save, and then leads back to where the search was opened.
 */
export function useSaveFoundVehicle(oldVehicleId: string | undefined) {
  const getRouteBefore = useRouteBeforeVehicleFlow();
  const [savedVehicle, setSavedVehicle] = useState<VehicleWithSpec>();
  const [isConfirmationVisible, setIsConfirmationVisible] = useState(false);
  const save = (newVehicle: VehicleWithSpec) =>
    VehicleService.addOrUpdateVehicle({ newVehicle, oldVehicleId, specLink: newVehicle.specLink }).pipe(
      tap(() => {
        setSavedVehicle(newVehicle);
        setIsConfirmationVisible(true);
      }),
    );
  const confirmation = (
    <ConfirmationPopup
      vehicle={savedVehicle}
      isEditing={!!oldVehicleId}
      isVisible={isConfirmationVisible}
      hideModal={() => setIsConfirmationVisible(false)}
      modalDidHide={() => NavigationService.returnTo(getRouteBefore({ vehicleId: savedVehicle?.id }))}
    />
  );
  return { save, confirmation };
}
