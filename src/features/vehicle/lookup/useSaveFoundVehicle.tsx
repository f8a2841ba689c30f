import type { VehicleWithSpec } from '@client/contract/vehicles/vehicle';
import { useState } from 'react';
import { tap } from 'rxjs';
import { VehicleService } from '../common/VehicleService';
import { VehicleSearchConfirmation } from './VehicleSearchConfirmation';

/**
 * Puts a found vehicle into the garage, in the place of the edited one if there is one. The confirmation, to be drawn
 * somewhere in the screen, then shows by itself.
 */
export function useSaveFoundVehicle(oldVehicleId: string | undefined) {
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
    <VehicleSearchConfirmation
      isVisible={isConfirmationVisible}
      setIsVisible={setIsConfirmationVisible}
      isEditing={!!oldVehicleId}
      vehicle={savedVehicle}
    />
  );
  return { save, confirmation };
}
