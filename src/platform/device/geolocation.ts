export interface Position {
  coords: { latitude: number; longitude: number; accuracy: number | null };
  /** When the phone was there, in milliseconds since 1970. */
  timestamp: number;
}

interface PositionLimits {
  /** How old the position may be, in milliseconds. */
  maximumAge: number;
  /** How long the search may take, in milliseconds. */
  timeout: number;
}

/** Where the phone is. The user has to permit each of these. */
export const geolocation = {
  async getCurrentPosition({ maximumAge, timeout }: PositionLimits): Promise<Position> {
    const { getCurrentPositionAsync, getLastKnownPositionAsync } = await import('expo-location');
    const known = await getLastKnownPositionAsync({ maxAge: maximumAge });
    if (known) return known;

    let timer: ReturnType<typeof setTimeout> | undefined;
    const tooLate = new Promise<never>((_, reject) => {
      timer = setTimeout(() => reject(new Error('The phone found no position in time')), timeout);
    });
    return Promise.race([getCurrentPositionAsync(), tooLate]).finally(() => clearTimeout(timer));
  },

  /**
   * Reports moves as exactly as the phone can tell, but none under 50 metres: each draws anew what shows a distance.
   * Gives the function that stops it.
   */
  watchPosition(onMove: (position: Position) => void): () => void {
    const watch = import('expo-location').then(({ Accuracy, watchPositionAsync }) =>
      watchPositionAsync({ accuracy: Accuracy.High, distanceInterval: 50 }, onMove),
    );
    // A watch that can't start reports nothing.
    watch.catch(() => undefined);
    return () => {
      watch.then(
        (subscription) => subscription.remove(),
        () => undefined,
      );
    };
  },

  /** Whether the phone's location services are switched on. */
  async areServicesOn(): Promise<boolean> {
    return (await import('expo-location')).hasServicesEnabledAsync();
  },

  /** Android's dialog that offers to switch them on. Gives false when they stay off. */
  async offerServices(): Promise<boolean> {
    try {
      await (await import('expo-location')).enableNetworkProviderAsync();
      return true;
    } catch (error) {
      if ((error as { code?: string }).code === 'ERR_LOCATION_SETTINGS_UNSATISFIED') return false;
      throw error;
    }
  },
};
