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
  /** Has the server decide anew which store's prices the user sees, if it learns something by this. */
  ensurePricingState: (
    userId: string | undefined,
    { location, referralStore }: PriceSources = {},
  ): Observable<InitPricingStateResult | undefined> =>
    defer(() => {
      if (!userId) return of(undefined);
      return APIClient.auth.pricingState.ensureUserHasPricingState(userId, {
        updateIfSourceIsMorePrecise: true,
        // Not all that the phone tells of the position.
        ...(location && {
          location: { latitude: location.coords.latitude, longitude: location.coords.longitude },
        }),
        ...(referralStore && { referralStore }),
      });
    }),
};
