import type { VelmoraCoupon } from '@client/contract/customer/loyalty';
import dayjs from 'dayjs';

/**
 * A reward's value and its last day in the phone's time zone: "$5.00 Exp 03/16/2020". The cart shows it too, and must stand
 * a record whose value is no number.
 */
export const formatCoupon = ({ value, endDate }: Pick<VelmoraCoupon, 'value' | 'endDate'>): string =>
  `$${(Number(value) || 0).toFixed(2)} Exp ${dayjs(endDate).format('MM/DD/YYYY')}`;
