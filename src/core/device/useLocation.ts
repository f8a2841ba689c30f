import { useContext, useEffect, useMemo, useRef } from 'react';
import { showAlert } from '@/platform/system/alert';
import { logger } from '../api/logger';
import { LocationContext, type LocationState } from './LocationProvider';
import { type LocationRequestOptions, LocationService } from './LocationService';
import { PermissionService } from './PermissionService';

interface UseLocationOptions {
  /** Ask the user as soon as this is true, with the options beside it. */
  askToEnableLocation?: boolean;
  permissionRequestOptions?: LocationRequestOptions;
}

type AskForLocation = (
  options: Pick<LocationRequestOptions, 'rationale' | 'useLocalRationale'>,
) => Promise<boolean>;

/** Where the user is, and the function that asks for what the app lacks to know it. */
export function useLocation({
  askToEnableLocation,
  permissionRequestOptions,
}: UseLocationOptions = {}): LocationState & { askForLocation: AskForLocation } {
  const options = useRef(permissionRequestOptions);
  useEffect(() => {
    options.current = permissionRequestOptions;
  });
  useEffect(() => {
    if (!askToEnableLocation) return;
    LocationService.askToEnableLocation(options.current).catch((error) =>
      logger.error('Location: could not be asked for', error),
    );
  }, [askToEnableLocation]);

  const location = useContext(LocationContext);
  return useMemo(() => ({ ...location, askForLocation }), [location]);
}

/** Gives whether the app now knows where the user is. */
const askForLocation: AskForLocation = async ({ rationale, useLocalRationale }) => {
  if (await PermissionService.canAskForPermission('location')) {
    const { isEnabled } = await LocationService.askToEnableLocation({
      forceAskForPermission: true,
      rationale,
      useLocalRationale,
    });
    return isEnabled;
  }
  showAlert(
    'Location Permission Restricted',
    'You need to enable location services on your device in order to use your current location as a search.',
  );
  return false;
};
