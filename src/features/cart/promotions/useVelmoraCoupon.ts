import { map, of } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { useLoaded } from '@/core/streams/useLoaded';

/** Finds the member's reward with this code. */
export const useVelmoraCoupon = (code: string | undefined) => useLoaded(findCoupon, code);

const findCoupon = (code: string | undefined) =>
  code
    ? APIClient.velmora.getCoupons().pipe(map((coupons) => coupons.find((coupon) => coupon.code === code)))
    : of(undefined);
