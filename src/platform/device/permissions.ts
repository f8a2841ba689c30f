/*
 * Checks and requests permissions on both platforms through one interface. Each permission name
 * leads through a table to a facility, which asks an Expo module or Android itself and translates
 * the answer into a `PermissionStatus`. The Expo modules are imported only when a facility is
 * used.
 */
import type { PermissionResponse } from 'expo';
// biome-ignore lint/correctness/useReactNativePlatformComponents: it exists on iOS too, where it is never called
import { PermissionsAndroid } from 'react-native';

/** "denied" can be requested again, "blocked" can't; "limited" is partly granted. */
export type PermissionStatus = 'granted' | 'denied' | 'blocked' | 'limited' | 'unavailable';

/** The platforms' own permission names. */
export type NativePermission =
  | 'LOCATION_WHEN_IN_USE'
  | 'APP_TRACKING_TRANSPARENCY'
  | 'CAMERA'
  | 'NOTIFICATIONS'
  | 'ACCESS_FINE_LOCATION'
  | 'WRITE_EXTERNAL_STORAGE';

/**
 * One way of asking for a permission. `check` only reads the present status, while `request` may
 * prompt the user.
 */
interface Facility {
  check: () => Promise<PermissionStatus>;
  request: () => Promise<PermissionStatus>;
}

/**
 * `granted` decides first. If it is false, `canAskAgain: true` gives "denied" and `canAskAgain:
 * false` gives "blocked". "limited" and "unavailable" don't come from here.
 */
const toStatus = ({ granted, canAskAgain }: PermissionResponse): PermissionStatus => {
  if (granted) return 'granted';
  return canAskAgain ? 'denied' : 'blocked';
};

const location: Facility = {
  check: async () => toStatus(await (await import('expo-location')).getForegroundPermissionsAsync()),
  request: async () => toStatus(await (await import('expo-location')).requestForegroundPermissionsAsync()),
};
const camera: Facility = {
  check: async () => toStatus(await (await import('expo-camera')).Camera.getCameraPermissionsAsync()),
  request: async () => toStatus(await (await import('expo-camera')).Camera.requestCameraPermissionsAsync()),
};
const tracking: Facility = {
  check: async () =>
    toStatus(await (await import('expo-tracking-transparency')).getTrackingPermissionsAsync()),
  request: async () =>
    toStatus(await (await import('expo-tracking-transparency')).requestTrackingPermissionsAsync()),
};

const notifications: Facility = {
  check: async () => toStatus(await (await import('expo-notifications')).getPermissionsAsync()),
  async request() {
    const { requestPermissionsAsync } = await import('expo-notifications');
    // iOS treats alerts, sounds and badges as separate options, so each one has to be asked for by
    // name.
    const ios = { allowAlert: true, allowSound: true, allowBadge: true };
    return toStatus(await requestPermissionsAsync({ ios }));
  },
};

const ofAndroid = (name: keyof typeof PermissionsAndroid.PERMISSIONS): Facility => {
  // This lookup runs at import on iOS too, because the table below builds all its entries at once.
  // Calls to Android have to stay inside the two functions.
  const permission = PermissionsAndroid.PERMISSIONS[name];
  return {
    // Android's check yields only a boolean, so a permission that is blocked for good still shows
    // as "denied" here. Only a request can reveal "never_ask_again".
    check: async () => ((await PermissionsAndroid.check(permission)) ? 'granted' : 'denied'),
    async request() {
      const result = await PermissionsAndroid.request(permission);
      // The other two results, "granted" and "denied", already are words of `PermissionStatus`.
      return result === 'never_ask_again' ? 'blocked' : result;
    },
  };
};

/**
 * The `Record` type makes the compiler demand a facility for each name added to
 * `NativePermission`.
 */
const facilities: Record<NativePermission, Facility> = {
  LOCATION_WHEN_IN_USE: location,
  ACCESS_FINE_LOCATION: location,
  CAMERA: camera,
  APP_TRACKING_TRANSPARENCY: tracking,
  NOTIFICATIONS: notifications,
  WRITE_EXTERNAL_STORAGE: ofAndroid('WRITE_EXTERNAL_STORAGE'),
};

export const permissions = {
  check: (permission: NativePermission) => facilities[permission].check(),
  /** Shows the system's prompt. */
  request: (permission: NativePermission) => facilities[permission].request(),
};
