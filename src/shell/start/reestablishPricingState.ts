import type { InitPricingStateResult } from '@client/contract/commerce/pricingState';
import { defer, type Observable, switchMap } from 'rxjs';
import { PricingStateService } from '@/core/api/PricingStateService';
import { LocationService } from '@/core/device/LocationService';

/** Has the server decide anew which store's prices the user sees, by where he is now if he lets the app know. */
export const reestablishPricingState = (
  userId: string | undefined,
): Observable<InitPricingStateResult | undefined> =>
  defer(async () => {
    const isEnabled = await LocationService.checkEnabled();
    return (isEnabled && (await LocationService.getCurrentLocation())) || undefined;
  }).pipe(switchMap((location) => PricingStateService.ensurePricingState(userId, { location })));
