import { AppState } from 'react-native';
import { phoneOS } from './phone';

interface AdvertisingInfo {
  /** Null if the user has opted out of tracking. */
  id: string | null;
  isTrackingLimited: boolean;
}

/** Reads the phone's advertising id. The user can reset it at any time, so don't cache it. */
export async function readAdvertisingInfo(): Promise<AdvertisingInfo> {
  const { getAdvertisingId, getTrackingPermissionsAsync } = await import('expo-tracking-transparency');
  const { granted } = await getTrackingPermissionsAsync();
  const id = phoneOS === 'android' ? readOncePerVisit(getAdvertisingId) : getAdvertisingId();
  return { id, isTrackingLimited: !granted };
}

let keptId: string | null | undefined;

/**
 * Android asks another app for the id, and all JavaScript stands still meanwhile, often for a quarter of a second. To reset
 * the id, the user has to leave this app.
 */
function readOncePerVisit(read: () => string | null): string | null {
  if (keptId === undefined) {
    keptId = read();
    const subscription = AppState.addEventListener('change', () => {
      keptId = undefined;
      subscription.remove();
    });
  }
  return keptId;
}
