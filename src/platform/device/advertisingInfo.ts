interface AdvertisingInfo {
  /** Null when the user doesn't want to be followed. */
  id: string | null;
  isTrackingLimited: boolean;
}

/** By which advertisers know the phone. The user can change it at any time, so it is not to be kept. */
export async function readAdvertisingInfo(): Promise<AdvertisingInfo> {
  const { getAdvertisingId, getTrackingPermissionsAsync } = await import('expo-tracking-transparency');
  const { granted } = await getTrackingPermissionsAsync();
  return { id: getAdvertisingId(), isTrackingLimited: !granted };
}
