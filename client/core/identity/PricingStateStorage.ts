import type { Coordinates } from '../../contract/vehicles/vehicle';

export interface TimedLocation {
  coordinates: Coordinates;
  /** When it was stored, in whole seconds since the epoch. */
  timestamp: number;
}

/** Where the pricing token and the user's last known location are kept. */
export interface PricingStateStorage {
  get(): Promise<string | undefined>;
  set(token: string): Promise<void>;
  getCurrentLocation(): Promise<TimedLocation | undefined>;
  setCurrentLocation(location: TimedLocation): Promise<void>;
}
