import type { InitPricingStateResult } from '@client/contract/commerce/pricingState';
import { defer, type Observable, switchMap } from 'rxjs';
import { PricingStateService } from '@/core/api/PricingStateService';
import { LocationService } from '@/core/device/LocationService';

/** Asks the server again which store's prices apply, with the user's position if they share it. */
export const reestablishPricingState = (
  userId: string | undefined,
): Observable<InitPricingStateResult | undefined> =>
  defer(async () => {
    const isEnabled = await LocationService.checkEnabled();
    return (isEnabled && (await LocationService.getCurrentLocation())) || undefined;
  }).pipe(switchMap((location) => PricingStateService.ensurePricingState(userId, { location })));
