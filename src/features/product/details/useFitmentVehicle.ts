import { useState } from 'react';
import { useSelector } from 'react-redux';
import type { FitmentVehicle } from '@/core/navigation/routeParams';
import { getDefaultVehicle, getIsGarageLoaded } from '@/core/store/garage';

/** The vehicle that a product is judged against: the one it was opened with, until the shopper makes another the default. */
export function useFitmentVehicle(initialVehicle: FitmentVehicle | undefined) {
  const defaultVehicle = useSelector(getDefaultVehicle);
  const isGarageLoaded = useSelector(getIsGarageLoaded);
  const [vehicle, setVehicle] = useState(initialVehicle);
  // A link can open a product before the garage has loaded, which is no choice of the shopper's.
  const [seen, setSeen] = useState<{ defaultId?: string }>();
  if (isGarageLoaded && (!seen || seen.defaultId !== defaultVehicle?.id)) {
    setSeen({ defaultId: defaultVehicle?.id });
    if (seen) setVehicle(defaultVehicle);
  }
  return vehicle;
}
