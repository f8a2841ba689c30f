import { useEffect, useRef } from 'react';
import { Subscription } from 'rxjs';
import { useActions } from '@/core/store/useActions';
import { setDefaultVehicleId } from '@/core/thunks/garageActions';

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
    latest.current = store.setDefaultVehicleId({ vehicleId }).subscribe(handlers);
  };
}
