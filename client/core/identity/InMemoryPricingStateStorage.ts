import type { PricingStateStorage, TimedLocation } from './PricingStateStorage';

export class InMemoryPricingStateStorage implements PricingStateStorage {
  private token: string | undefined;
  private location: TimedLocation | undefined;

  async get(): Promise<string | undefined> {
    return this.token;
  }

  async set(token: string): Promise<void> {
    this.token = token;
  }

  async getCurrentLocation(): Promise<TimedLocation | undefined> {
    return this.location;
  }

  async setCurrentLocation(location: TimedLocation): Promise<void> {
    this.location = location;
  }
}
