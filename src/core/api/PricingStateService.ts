import type { InitPricingStateResult } from '@client/contract/commerce/pricingState';
import type { Geolocation } from '@client/contract/vehicles/vehicle';
import { defer, type Observable, of } from 'rxjs';
import { APIClient } from './APIClient';

interface PriceSources {
  location?: Geolocation;
  /** The store that an advertisement names. */
  referralStore?: string;
}

export const PricingStateService = {
  /** Asks the server to choose again which store's prices apply, if there is anything new to send. */
  ensurePricingState: (
    userId: string | undefined,
    { location, referralStore }: PriceSources = {},
  ): Observable<InitPricingStateResult | undefined> =>
    defer(() => {
      if (!userId) return of(undefined);
      return APIClient.auth.pricingState.ensureUserHasPricingState(userId, {
        updateIfSourceIsMorePrecise: true,
        // Send only these fields of the position.
        ...(location && {
          location: { latitude: location.coords.latitude, longitude: location.coords.longitude },
        }),
        ...(referralStore && { referralStore }),
      });
    }),
};
