import { createContext, type PropsWithChildren, useCallback, useEffect, useMemo, useState } from 'react';
import { geolocation, type Position } from '@/platform/device/geolocation';
import type { PermissionStatus } from '@/platform/device/permissions';
import { logger } from '../api/logger';
import { LocationService } from './LocationService';
import { type PermissionKind, PermissionService } from './PermissionService';
import { useEventListener } from './useEventListener';

export interface LocationState {
  permissionStatus?: PermissionStatus;
  /** The user permits it and the phone's location services are on. */
  enabled?: boolean;
  /** The user's last known position. */
  location?: Position;
  /** The same as "latitude,longitude". */
  locationString?: string;
}

/** Fields are absent until they are known. */
export const LocationContext = createContext<LocationState>({});

/** Tracks the user's position for as long as they allow it. */
export function LocationProvider({ children }: PropsWithChildren) {
  const [permissionStatus, setPermissionStatus] = useState<PermissionStatus>();
  const [enabled, setEnabled] = useState<boolean>();
  const [location, setLocation] = useState<Position>();

  const onPermissionChange = useCallback((kind: PermissionKind, status: PermissionStatus) => {
    if (kind === 'location') setPermissionStatus(status);
  }, []);
  useEventListener(PermissionService.events, 'permission-change', onPermissionChange);
  useEventListener(LocationService.events, 'location-enabled-change', setEnabled);

  // The results arrive through the two listeners.
  useEffect(() => {
    LocationService.checkEnabled().catch((error) => logger.error('Location: could not be checked', error));
  }, []);
  useEffect(() => (enabled ? geolocation.watchPosition(setLocation) : undefined), [enabled]);

  const state = useMemo(() => {
    const locationString = location && `${location.coords.latitude},${location.coords.longitude}`;
    return { permissionStatus, enabled, location, locationString };
  }, [permissionStatus, enabled, location]);

  return <LocationContext value={state}>{children}</LocationContext>;
}
