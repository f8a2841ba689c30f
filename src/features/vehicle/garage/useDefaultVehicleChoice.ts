import { useEffect, useRef } from 'react';
import { Subscription } from 'rxjs';
import { getVehicle } from '@/core/store/garage';
import { readStore } from '@/core/store/readStore';
import { useActions } from '@/core/store/useActions';
import { setDefaultVehicleId } from '@/core/thunks/garageActions';
import { AccessibilityService } from '@/ui/base/AccessibilityService';
import { getVehicleName } from '../common/vehicleUtils';

interface Handlers {
  next?: () => void;
  error: (error: Error) => void;
}

const actions = { setDefaultVehicleId };

/** Returns a function that makes a vehicle the default one. Only the latest choice reports its outcome. */
export function useDefaultVehicleChoice(handlers: Handlers): (vehicleId: string) => void {
  const store = useActions(actions);
  const latest = useRef(Subscription.EMPTY);
  useEffect(() => () => latest.current.unsubscribe(), []);
  return (vehicleId) => {
    latest.current.unsubscribe();
    latest.current = store.setDefaultVehicleId({ vehicleId }).subscribe({
      next: () => {
        // What was pressed has moved away or gone.
        const vehicle = readStore((state) => getVehicle(state, vehicleId));
        if (vehicle) AccessibilityService.announce(`${getVehicleName(vehicle)} selected`);
        handlers.next?.();
      },
      error: handlers.error,
    });
  };
}
