import { platformWarnings } from '../runtime/platformWarnings';

export interface Position {
  coords: { latitude: number; longitude: number; accuracy: number | null };
  /** When the position was measured, in milliseconds since 1970. */
  timestamp: number;
}

interface PositionLimits {
  /** How old the position may be, in milliseconds. */
  maximumAge: number;
  /** How long the search may take, in milliseconds. */
  timeout: number;
}

/** Without this, Android shows the dialog of `offerServices` whenever it could find a better position. */
const quietly = { mayShowUserSettingsDialog: false };

/** The phone's location. These calls need the user's permission. */
export const geolocation = {
  async getCurrentPosition({ maximumAge, timeout }: PositionLimits): Promise<Position> {
    const { getCurrentPositionAsync, getLastKnownPositionAsync } = await import('expo-location');
    const known = await getLastKnownPositionAsync({ maxAge: maximumAge });
    if (known) return known;

    let timer: ReturnType<typeof setTimeout> | undefined;
    const tooLate = new Promise<never>((_, reject) => {
      timer = setTimeout(() => reject(new Error('The position request timed out')), timeout);
    });
    return Promise.race([getCurrentPositionAsync(quietly), tooLate]).finally(() => clearTimeout(timer));
  },

  /**
   * Reports moves at the highest accuracy, but none under 50 metres: each one re-renders everything that
   * shows a distance. Returns a function that stops watching.
   */
  watchPosition(onMove: (position: Position) => void): () => void {
    const watch = import('expo-location').then(({ Accuracy, watchPositionAsync }) =>
      watchPositionAsync({ ...quietly, accuracy: Accuracy.High, distanceInterval: 50 }, onMove),
    );
    const started = watch.catch((error) => platformWarnings.report('Could not watch the position', error));
    return () => void started.then((subscription) => subscription?.remove());
  },

  /** Whether the phone's location services are switched on. */
  async areServicesOn(): Promise<boolean> {
    return (await import('expo-location')).hasServicesEnabledAsync();
  },

  /** Shows Android's dialog for switching location services on. Resolves with false if they stay off. */
  async offerServices(): Promise<boolean> {
    // The dialog also appears when only Google's improved accuracy is off.
    if (await geolocation.areServicesOn()) return true;
    try {
      await (await import('expo-location')).enableNetworkProviderAsync();
      return true;
    } catch (error) {
      if ((error as { code?: string }).code === 'ERR_LOCATION_SETTINGS_UNSATISFIED') return false;
      throw error;
    }
  },
};
