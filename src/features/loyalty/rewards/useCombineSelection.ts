import type { VelmoraCoupon } from '@client/contract/customer/loyalty';
import { MIN_NUMBER_OF_COUPONS_TO_COMBINE } from '@client/contract/customer/loyaltyEnums';
import { useMemo, useState } from 'react';
import { sumValues } from './velmoraCouponUtils';

/** Tracks which rewards are chosen for combining, and which still fit under `maxValue`. */
export function useCombineSelection(coupons: VelmoraCoupon[], maxValue: number) {
  const [codes, setCodes] = useState<string[]>([]);
  return useMemo(() => {
    const areWithinLimit = (together: VelmoraCoupon[]) => sumValues(together) <= maxValue;
    const hasPartner = (coupon: VelmoraCoupon) =>
      coupons.some((other) => other.code !== coupon.code && areWithinLimit([coupon, other]));
    const selected = coupons.filter(({ code }) => codes.includes(code));
    return {
      eligible: coupons.filter(hasPartner),
      ineligible: coupons.filter((coupon) => !hasPartner(coupon)),
      selected,
      totalValue: sumValues(selected),
      canCombine: selected.length >= MIN_NUMBER_OF_COUPONS_TO_COMBINE && areWithinLimit(selected),
      canToggle: (coupon: VelmoraCoupon) =>
        selected.includes(coupon) || areWithinLimit([...selected, coupon]),
      toggle: ({ code }: VelmoraCoupon) =>
        setCodes((now) => (now.includes(code) ? now.filter((other) => other !== code) : [...now, code])),
    };
  }, [coupons, maxValue, codes]);
}
