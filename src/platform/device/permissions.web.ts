import type { NativePermission, PermissionStatus, permissions as phonePermissions } from './permissions';
import { previewCamera } from './previewCamera.web';

const statuses: Record<PermissionState | NotificationPermission, PermissionStatus> = {
  granted: 'granted',
  prompt: 'denied',
  default: 'denied',
  denied: 'blocked',
};

const isLocation = (permission: NativePermission) =>
  permission === 'LOCATION_WHEN_IN_USE' || permission === 'ACCESS_FINE_LOCATION';

export const permissions: typeof phonePermissions = {
  async check(permission) {
    if (isLocation(permission)) {
      return statuses[(await navigator.permissions.query({ name: 'geolocation' })).state];
    }
    if (permission === 'CAMERA') return previewCamera.permission;
    if (permission === 'NOTIFICATIONS') return statuses[Notification.permission];
    // Files that the user picks need no permission, and nothing tracks him here.
    return permission === 'APP_TRACKING_TRANSPARENCY' ? 'unavailable' : 'granted';
  },

  async request(permission) {
    // A browser asks when the position is first wanted.
    if (isLocation(permission)) {
      await new Promise((resolve) => navigator.geolocation.getCurrentPosition(resolve, resolve));
    }
    if (permission === 'NOTIFICATIONS') await Notification.requestPermission();
    return permissions.check(permission);
  },
};
