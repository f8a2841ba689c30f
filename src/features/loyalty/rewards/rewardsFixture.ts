import type { VelmoraCoupon, VelmoraProfile } from '@client/contract/customer/loyalty';
import { VelmoraCouponStatus, VelmoraTierName } from '@client/contract/customer/loyaltyEnums';

export const fakeReward = (value: number, changes: Partial<VelmoraCoupon> = {}): VelmoraCoupon => ({
  code: `VB${value}`,
  title: `$${value} off`,
  startDate: '2020-01-01T12:00:00',
  endDate: '2099-12-31T12:00:00',
  status: VelmoraCouponStatus.ACTIVE,
  value,
  type: `VL${value}`,
  ...changes,
});

export const fakeMember = (changes: Partial<VelmoraProfile> = {}): VelmoraProfile => ({
  loyaltyNumber: '7001',
  firstName: 'Ann',
  lastName: 'Lee',
  tierName: VelmoraTierName.CLUB,
  tierScore: 124,
  amountToNextTier: 76,
  spendToNextTier: 76,
  pointsAvailable: 120,
  amountOfRedeemableCoupons: 0,
  ...changes,
});
