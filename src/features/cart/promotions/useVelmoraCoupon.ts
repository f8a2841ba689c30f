import { of } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { switchMapWithLoading } from '@/core/streams/switchMapWithLoading';
import { usePlainObservable } from '@/core/streams/usePlainObservable';

/** Finds the member's reward with this code. */
export function useVelmoraCoupon(code: string | undefined) {
  const {
    data: coupons,
    loading,
    error,
  } = usePlainObservable(
    (code$) =>
      code$.pipe(switchMapWithLoading((wanted) => (wanted ? APIClient.velmora.getCoupons() : of([])))),
    [code],
    { retryOnScreenFocus: false },
  );
  // Picked while rendering, so that the previous code's reward never passes for this one's.
  return { data: coupons?.find((coupon) => coupon.code === code), loading, error };
}
