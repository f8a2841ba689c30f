import { catchError, defer, map, of, switchMap } from 'rxjs';
import { logger } from '@/core/api/logger';
import { GooglePlacesService } from '@/core/device/GooglePlacesService';
import { useLocation } from '@/core/device/useLocation';
import { useActions } from '@/core/store/useActions';
import { useValueObservable } from '@/core/streams/useValueObservable';
import { fetchAddresses } from '@/core/thunks/addressesActions';

const actions = { fetchAddresses };

/**
 * The ZIP code of the shopper's default address, or else of where they were when the screen opened. It is empty until it
 * has been found.
 */
export function useUserZip(): string {
  const store = useActions(actions);
  const { enabled, locationString } = useLocation();

  const loadDefaultAddress = () =>
    defer(() => store.fetchAddresses()).pipe(
      switchMap((addresses) => {
        const zipCode = addresses.find(({ isDefaultUserAddress }) => isDefaultUserAddress)?.zipCode;
        if (zipCode) return of(zipCode);
        return enabled && locationString ? GooglePlacesService.getCurrentZipCode(locationString) : of('');
      }),
      map((zipCode) => zipCode ?? ''),
      catchError((error) => {
        logger.error("Error retrieving user's zip code", error);
        return of('');
      }),
    );
  return useValueObservable(loadDefaultAddress, [], '');
}
