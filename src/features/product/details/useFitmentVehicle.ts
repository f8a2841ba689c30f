import { useState } from 'react';
import { useSelector } from 'react-redux';
import type { FitmentVehicle } from '@/core/navigation/routeParams';
import { getDefaultVehicle } from '@/core/store/garage';

/** The vehicle that a product is judged against: the one it was opened with, until another becomes the default. */
export function useFitmentVehicle(initialVehicle: FitmentVehicle | undefined) {
  const defaultVehicle = useSelector(getDefaultVehicle);
  const [{ vehicle, seenDefaultId }, setState] = useState({
    vehicle: initialVehicle,
    seenDefaultId: defaultVehicle?.id,
  });
  if (defaultVehicle?.id !== seenDefaultId)
    setState({ vehicle: defaultVehicle, seenDefaultId: defaultVehicle?.id });
  return vehicle;
}
