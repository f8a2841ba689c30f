import type { Coordinates } from '@client/contract/vehicles/vehicle';
import { useMemo, useRef, useState } from 'react';
import {
  type GeocodeLocation,
  type LocationSearch,
  LocationSearchType,
  toGeocodeLocation,
} from '../search/StoresService';

/** In miles. */
const SEARCH_RADIUS = 100;
const MIN_REGION_RADIUS = 1;
const REGION_STORE_COUNT = 25;

/** The locator's current search, and the three ways to start another. */
export function useLocatorSearch() {
  const [search, setSearch] = useState<LocationSearch | undefined>();
  // Not state: moving the map renders nothing.
  const region = useRef<{ geocodeLocation: GeocodeLocation; radius: number }>(undefined);

  const controls = useMemo(
    () => ({
      loadStoresFromLocationCoordinates: (position: Coordinates) =>
        setSearch({
          type: LocationSearchType.FROM_LOCATON_COORDINATES,
          request: { searchPhrase: '', geocodeLocation: toGeocodeLocation(position), radius: SEARCH_RADIUS },
        }),
      loadStoresOnSearchSubmit: (searchPhrase: string, geocodeLocation?: GeocodeLocation) =>
        setSearch({
          type: LocationSearchType.ON_SEARCH_SUBMIT,
          request: { searchPhrase, geocodeLocation, radius: SEARCH_RADIUS },
        }),
      loadStoresForRegion: () => {
        if (!region.current) return;
        setSearch({
          type: LocationSearchType.FOR_REGION,
          request: { searchPhrase: '', ...region.current, count: REGION_STORE_COUNT },
        });
      },
      setSelectedRegion: (center: Coordinates, radius = 0) => {
        region.current = {
          geocodeLocation: toGeocodeLocation(center),
          radius: Math.max(radius, MIN_REGION_RADIUS),
        };
      },
    }),
    [],
  );

  return { search, ...controls };
}
