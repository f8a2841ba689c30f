import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';
import { useSelector } from 'react-redux';
import type { FitmentVehicle } from '@/core/navigation/routeParams';
import { getDefaultVehicle, getIsGarageLoaded, getVehicle } from '@/core/store/garage';
import type { RootState } from '@/core/store/RootState';

/**
 * The vehicle that a product is judged against: the one it was opened with, until the shopper makes another the default
 * or removes this one from the garage. A covered screen takes that over on its return.
 */
export function useFitmentVehicle(initialVehicle: FitmentVehicle | undefined) {
  const defaultVehicle = useSelector(getDefaultVehicle);
  const isGarageLoaded = useSelector(getIsGarageLoaded);
  const [vehicle, setVehicle] = useState(initialVehicle);
  const isOwned = useSelector((state: RootState) => !!getVehicle(state, vehicle?.id));
  // A link can open a product before the garage has loaded, which is no choice of the shopper's.
  const [seen, setSeen] = useState<{ defaultId?: string; isOwned: boolean }>();
  const defaultId = defaultVehicle?.id;
  const isFocused = useIsFocused();
  if (isFocused && isGarageLoaded && (!seen || seen.defaultId !== defaultId || seen.isOwned !== isOwned)) {
    setSeen({ defaultId, isOwned });
    if (seen && (seen.defaultId !== defaultId || !isOwned)) setVehicle(defaultVehicle);
  }
  return vehicle;
}
