interface AdvertisingInfo {
  /** Null if the user has opted out of tracking. */
  id: string | null;
  isTrackingLimited: boolean;
}

/** Reads the phone's advertising id. The user can reset it at any time, so don't cache it. */
export async function readAdvertisingInfo(): Promise<AdvertisingInfo> {
  const { getAdvertisingId, getTrackingPermissionsAsync } = await import('expo-tracking-transparency');
  const { granted } = await getTrackingPermissionsAsync();
  return { id: getAdvertisingId(), isTrackingLimited: !granted };
}
