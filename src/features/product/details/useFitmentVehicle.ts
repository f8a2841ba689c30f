import { useState } from 'react';
import { useSelector } from 'react-redux';
import type { FitmentVehicle } from '@/core/navigation/routeParams';
import { getDefaultVehicle } from '@/core/store/garage';

/** The vehicle that a product is judged against: the one it was opened with, until the shopper makes another the default. */
export function useFitmentVehicle(initialVehicle: FitmentVehicle | undefined, isScreenFocused: boolean) {
  const defaultVehicle = useSelector(getDefaultVehicle);
  const defaultId = defaultVehicle?.id;
  const [{ vehicle, seenDefaultId }, setState] = useState({
    vehicle: initialVehicle,
    seenDefaultId: defaultId,
  });
  if (defaultId !== seenDefaultId) {
    // A link can open a product before the garage has loaded. To add a first vehicle, the shopper has to leave the screen.
    const hasGarageLoaded = seenDefaultId === undefined && isScreenFocused;
    setState({ vehicle: hasGarageLoaded ? vehicle : defaultVehicle, seenDefaultId: defaultId });
  }
  return vehicle;
}
