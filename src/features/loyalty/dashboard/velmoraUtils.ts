import type { VelmoraProfile } from '@client/contract/customer/loyalty';
import { VelmoraTierName } from '@client/contract/customer/loyaltyEnums';
import { websiteUrl } from '@/core/texts/urlUtils';

export const POINTS_TO_EARN_COUPON = 500;
/** In dollars. */
export const EARNED_COUPON_VALUE = 5;
export const GAS_REWARDS_DETAILS_URL = `${websiteUrl}/o/gas-rewards`;

type Tier = { floor: number; badgeText: string; next?: VelmoraTierName };

const club: Tier = { floor: 0, badgeText: '$0 to $199.99', next: VelmoraTierName.VIP };
/** Partial, because the server may name a tier that this version does not know. */
const tiers: Partial<Record<VelmoraTierName, Tier>> = {
  [VelmoraTierName.CLUB]: club,
  [VelmoraTierName.VIP]: { floor: 200, badgeText: '$200 to $499.99', next: VelmoraTierName.ELITE },
  [VelmoraTierName.ELITE]: { floor: 500, badgeText: '$500+' },
};

export const getBadgeText = (tier: VelmoraTierName) => (tiers[tier] ?? club).badgeText;

export const getNextTierName = (tier: VelmoraTierName) => tiers[tier]?.next;

export function getAmountToNextTierMessage(tier: VelmoraTierName, amount: number): string {
  if (tier === VelmoraTierName.ELITE) return "Congratulations! You're in the Top 10%";
  const next = getNextTierName(tier);
  return next ? `$${amount} to reach ${next.toUpperCase()}` : '';
}

const getFloor = (tier: VelmoraTierName) => tiers[tier]?.floor ?? 0;

export const hasReachedTier = (memberTier: VelmoraTierName, tier: VelmoraTierName) =>
  getFloor(memberTier) >= getFloor(tier);

/** A member's position on the scale of all tiers, in dollars. */
export const getTotalSpentAmount = ({
  tierName,
  tierScore,
}: Pick<VelmoraProfile, 'tierName' | 'tierScore'>) => getFloor(tierName) + tierScore;
