import type { VehicleWithSpec } from '@client/contract/vehicles/vehicle';
import { useState } from 'react';
import { tap } from 'rxjs';
import { VehicleService } from '../common/VehicleService';
import { VehicleSearchConfirmation } from './VehicleSearchConfirmation';

/**
 * Adds a found vehicle to the garage, or replaces the edited one. Render `confirmation` anywhere in the screen: it
 * opens after a successful save.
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
