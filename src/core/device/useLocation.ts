import { useContext, useEffect, useMemo, useRef } from 'react';
import { showAlert } from '@/platform/system/alert';
import { logger } from '../api/logger';
import { LocationContext, type LocationState } from './LocationProvider';
import { type LocationRequestOptions, LocationService } from './LocationService';
import { PermissionService } from './PermissionService';

interface UseLocationOptions {
  /** Prompts the user as soon as this is true, using the other options. */
  askToEnableLocation?: boolean;
  permissionRequestOptions?: LocationRequestOptions;
}

type AskForLocation = (
  options: Pick<LocationRequestOptions, 'rationale' | 'useLocalRationale'>,
) => Promise<boolean>;

/** Returns the user's position, and a function that requests whatever access is missing. */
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
      logger.error('Location: could not be requested', error),
    );
  }, [askToEnableLocation]);

  const location = useContext(LocationContext);
  return useMemo(() => ({ ...location, askForLocation }), [location]);
}

/** Resolves with whether the user's position is now available. */
const askForLocation: AskForLocation = async ({ rationale, useLocalRationale }) => {
  const canAsk = await PermissionService.canAskForPermission('location');
  const { isEnabled, permissionStatus } = await LocationService.askToEnableLocation({
    forceAskForPermission: true,
    rationale,
    useLocalRationale,
  });
  // Whoever has just answered a prompt needs no alert.
  if (canAsk || permissionStatus === 'granted' || permissionStatus === 'denied') return isEnabled;
  showAlert(
    'Location Permission Restricted',
    'You need to enable location services on your device in order to use your current location as a search.',
  );
  return false;
};
