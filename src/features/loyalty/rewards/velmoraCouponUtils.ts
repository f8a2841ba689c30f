import type { VelmoraPromoCode } from '@client/contract/commerce/cart';
import type { VelmoraCoupon } from '@client/contract/customer/loyalty';
import { VelmoraCouponStatus } from '@client/contract/customer/loyaltyEnums';
import dayjs from 'dayjs';

const EXPIRING_SOON_DAYS = 30;

export const getActiveCoupons = (coupons: VelmoraCoupon[]) =>
  coupons.filter(({ status }) => status === VelmoraCouponStatus.ACTIVE);

export const sumValues = (coupons: VelmoraCoupon[]) =>
  // Added in cents, since the sum is shown as it is and compared with a limit.
  coupons.reduce((cents, { value }) => cents + Math.round(value * 100), 0) / 100;

/** The rewards that end within the next 30 days. */
export const getExpiringSoonCoupons = (coupons: VelmoraCoupon[]) =>
  coupons.filter(({ endDate }) => {
    const remaining = dayjs(endDate).diff(dayjs(), 'day', true);
    return remaining >= 0 && remaining <= EXPIRING_SOON_DAYS;
  });

/** An end date in the phone's time zone: "Today at 9:00 AM", "Last Sunday at 9:00 AM" or, further off, "03/16/2020". */
export function formatEndDate(endDate: string): string {
  const end = dayjs(endDate);
  const days = end.startOf('day').diff(dayjs().startOf('day'), 'day');
  if (Math.abs(days) > 6) return end.format('MM/DD/YYYY');
  const day = ['Yesterday', 'Today', 'Tomorrow'][days + 1] ?? end.format(days < 0 ? '[Last] dddd' : 'dddd');
  return `${day} at ${end.format('h:mm A')}`;
}

/** A reward as the cart holds it once it is applied. */
export const buildPromoCodeFromCoupon = ({ code, title, value, type }: VelmoraCoupon): VelmoraPromoCode => ({
  promoType: 'VL',
  active: true,
  amount: Number(value) || 0,
  code,
  name: title,
  couponType: type,
});
