import { useRef } from 'react';
import { Subscription } from 'rxjs';
import { useActions } from '@/core/store/useActions';
import { useCleanup } from '@/core/streams/useCleanup';
import { setDefaultVehicleId } from '@/core/thunks/garageActions';

interface Handlers {
  next?: () => void;
  error: (error: Error) => void;
}

const actions = { setDefaultVehicleId };

/**
 * Returns a function that makes a vehicle the default one. The latest choice wins, so that shoppers can correct
 * themselves while a slow response is on its way.
 */
export function useDefaultVehicleChoice(handlers: Handlers): (vehicleId: string) => void {
  const store = useActions(actions);
  const cleanup = useCleanup();
  const latest = useRef({ vehicleId: '', call: Subscription.EMPTY });
  return (vehicleId) => {
    const { current } = latest;
    // A double tap.
    if (current.vehicleId === vehicleId && !current.call.closed) return;
    current.call.unsubscribe();
    const call = store.setDefaultVehicleId({ vehicleId }).subscribe(handlers);
    latest.current = { vehicleId, call };
    cleanup.add(call);
  };
}
