import type { Coordinates } from '@client/contract/vehicles/vehicle';
import { useLocation } from '@/core/device/useLocation';
import type { GeocodeLocation } from './StoresService';

interface Searches {
  loadStoresOnSearchSubmit: (searchPhrase: string, geocodeLocation?: GeocodeLocation) => void;
  loadStoresFromLocationCoordinates: (coordinates: Coordinates) => void;
}

/** Returns the `onSubmit` of a place field. An empty field stands for where the phone is, as its placeholder says. */
export function useStoreSearchSubmit({
  loadStoresOnSearchSubmit,
  loadStoresFromLocationCoordinates,
}: Searches): Searches['loadStoresOnSearchSubmit'] {
  const { location } = useLocation();
  return (text, geocodeLocation) => {
    if (text.trim()) loadStoresOnSearchSubmit(text, geocodeLocation);
    else if (location) loadStoresFromLocationCoordinates(location.coords);
  };
}
