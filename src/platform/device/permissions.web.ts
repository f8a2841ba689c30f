/*
 * Answers permission calls in the browser preview in the phone's terms. For location, the
 * preview's own choice comes before the browser's permission; the camera follows `previewCamera`,
 * and notifications follow the browser. A request prompts where that applies, then returns what
 * `check` finds.
 */
import type { NativePermission, PermissionStatus, permissions as phonePermissions } from './permissions';
import { previewCamera } from './previewCamera.web';
import { previewLocation } from './previewLocation.web';

/**
 * "denied" changes its meaning: a browser's refusal is final for the page, so it becomes
 * "blocked". The undecided "prompt" and "default" become "denied", which can still be requested.
 */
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
      // A refusal holds no position, so without this line the browser's own permission would
      // answer instead.
      if (previewLocation.isRefused()) return 'blocked';
      if (previewLocation.getPosition()) return 'granted';
      return statuses[(await navigator.permissions.query({ name: 'geolocation' })).state];
    }
    if (permission === 'CAMERA') return previewCamera.permission;
    if (permission === 'NOTIFICATIONS') return statuses[Notification.permission];
    // Files that the user picks need no permission, and nothing tracks them here.
    return permission === 'APP_TRACKING_TRANSPARENCY' ? 'unavailable' : 'granted';
  },

  async request(permission) {
    // Asks only while the matter is open, so a place chosen or refused earlier brings no second
    // prompt.
    if (isLocation(permission) && (await permissions.check(permission)) === 'denied')
      await previewLocation.ask();
    if (permission === 'NOTIFICATIONS') await Notification.requestPermission();
    return permissions.check(permission);
  },
};
