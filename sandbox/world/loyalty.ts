import type { GasRewardsBalance, VelmoraCoupon, VelmoraProfile } from '@client/contract/customer/loyalty';
import {
  type VelmoraCommunicationPreference,
  VelmoraCouponStatus,
  VelmoraTierName,
} from '@client/contract/customer/loyaltyEnums';
import type { World } from './createWorld';
import { toCents, toDollars } from './money';
import { newId } from './newId';

/** A member's loyalty data. Times are in ms, amounts in cents. */
export interface Membership {
  /** 14 digits. */
  loyaltyNumber: string;
  phone?: string;
  communicationPreference?: VelmoraCommunicationPreference;
  /** The member's total spend this year. */
  spent: number;
  /** Towards the next reward. */
  points: number;
  rewards: Reward[];
  /** Fuel discounts. Absent for a member who is not enrolled in gas rewards. */
  gasPromotions?: { rewardAmount: number; expiresAt: number }[];
  /** The receipts that were claimed for points after the purchase. */
  claimedReceipts: Set<string>;
}

export interface Reward {
  code: string;
  value: number;
  description?: string;
  startsAt: number;
  endsAt: number;
  isRedeemed?: boolean;
}

const day = 24 * 60 * 60 * 1000;

const tiers = [
  { tierName: VelmoraTierName.CLUB, floor: 0 },
  { tierName: VelmoraTierName.VIP, floor: 200_00 },
  { tierName: VelmoraTierName.ELITE, floor: 500_00 },
] as const;

export const pointsPerReward = 500;
export const earnedRewardValue = 5_00;
const pointsPerDollar = 2;
const rewardLifetime = 90 * day;

export const combineConfig = {
  tiers: [VelmoraTierName.VIP, VelmoraTierName.ELITE],
  maxValue: 20_00,
};

export function createMembership(loyaltyNumber: string, phone?: string): Membership {
  return { loyaltyNumber, phone, spent: 0, points: 0, rewards: [], claimedReceipts: new Set() };
}

/** The tier that the member has reached, and how far the next one is. */
export function tierOf({ spent }: Membership) {
  const index = tiers.findLastIndex(({ floor }) => spent >= floor);
  const { tierName, floor } = tiers[index] ?? tiers[0];
  const next = tiers[index + 1];
  return { tierName, tierScore: spent - floor, amountToNextTier: next ? next.floor - spent : 0 };
}

/** Returns a member's rewards in the API's format, or none for a non-member. */
export const couponsOf = (world: World, membership?: Membership): VelmoraCoupon[] =>
  (membership?.rewards ?? []).map(({ code, value, description, startsAt, endsAt, isRedeemed }) => ({
    code,
    title: `$${toDollars(value)} Velmo Bucks`,
    description,
    startDate: toShopTime(startsAt),
    endDate: toShopTime(endsAt),
    status: isRedeemed
      ? VelmoraCouponStatus.REDEEMED
      : endsAt > world.now()
        ? VelmoraCouponStatus.ACTIVE
        : VelmoraCouponStatus.EXPIRED,
    value: toDollars(value),
    type: `VELMOBUCKS${toDollars(value)}`,
  }));

const activeCouponsOf = (world: World, membership: Membership) =>
  couponsOf(world, membership).filter(({ status }) => status === VelmoraCouponStatus.ACTIVE);

/** Marks a reward as used by an order. */
export function redeemReward({ rewards }: Membership, code: string) {
  const reward = rewards.find((one) => one.code === code);
  if (reward) reward.isRedeemed = true;
}

/**
 * Adds points for a purchase, and a reward once there are enough. A cancelled order passes a negative amount.
 */
export function earnPoints(world: World, membership: Membership, spent: number) {
  membership.spent += spent;
  membership.points += Math.trunc(toDollars(spent) * pointsPerDollar);
  while (membership.points >= pointsPerReward) {
    membership.points -= pointsPerReward;
    addReward(world, membership, earnedRewardValue);
  }
}

/** Replaces several rewards with a combined one. Returns undefined when the programme doesn't allow it. */
export function combineRewards(world: World, membership: Membership, codes: string[]) {
  const combined = activeCouponsOf(world, membership).filter(({ code }) => codes.includes(code));
  const value = toCents(combined.reduce((total, coupon) => total + coupon.value, 0));
  const isAllowed =
    combineConfig.tiers.includes(tierOf(membership).tierName) &&
    combined.length >= 2 &&
    combined.length === new Set(codes).size &&
    value <= combineConfig.maxValue;
  if (!isAllowed) return undefined;
  membership.rewards = membership.rewards.filter(({ code }) => !codes.includes(code));
  const reward = addReward(world, membership, value);
  return couponsOf(world, membership).find(({ code }) => code === reward.code);
}

function addReward(world: World, { rewards }: Membership, value: number): Reward {
  const now = world.now();
  const reward = { code: `VBX${newId(world)}`, value, startsAt: now, endsAt: now + rewardLifetime };
  rewards.push(reward);
  return reward;
}

export function readMember(
  world: World,
  membership: Membership,
  name: { firstName: string; lastName: string },
): VelmoraProfile {
  const { loyaltyNumber, phone, communicationPreference, points, gasPromotions } = membership;
  const { tierName, tierScore, amountToNextTier } = tierOf(membership);
  return {
    loyaltyNumber,
    firstName: name.firstName,
    lastName: name.lastName,
    tierName,
    pointsAvailable: Math.max(0, points),
    spendToNextTier: toDollars(amountToNextTier),
    communicationPreference,
    phone,
    gasRewards: gasPromotions && phone ? { phone } : undefined,
    amountOfRedeemableCoupons: activeCouponsOf(world, membership).length,
    spendToNextCouponReward: (pointsPerReward - points) / pointsPerDollar,
    amountToNextTier: toDollars(amountToNextTier),
    tierScore: toDollars(tierScore),
  };
}

export function readGasRewards(world: World, { gasPromotions = [] }: Membership): GasRewardsBalance {
  const promotions = gasPromotions.filter(({ expiresAt }) => expiresAt > world.now());
  return {
    combinedRewardAmount: toDollars(promotions.reduce((total, { rewardAmount }) => total + rewardAmount, 0)),
    promotions: promotions.map(({ rewardAmount, expiresAt }) => ({
      rewardAmount: toDollars(rewardAmount),
      expires: toShopTime(expiresAt).slice(0, 19).replace('T', ' '),
    })),
  };
}

/** Formats a time in the head office's time zone, as the programme does. */
const toShopTime = (time: number) =>
  `${new Date(time - 5 * 60 * 60 * 1000).toISOString().slice(0, 19)}-05:00`;
