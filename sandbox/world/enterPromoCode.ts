/*
 * Puts promotion codes and loyalty rewards into a cart through one entry point, and takes them out
 * again. The text is trimmed and put in upper case, then treated as a reward if any registered
 * user holds it, and as a promotion code otherwise. Either path throws a typed error that tells
 * why an entry is refused, or changes the cart. A cart can hold several promotion codes, but one
 * reward.
 */
import { VelmoraCouponStatus } from '@client/contract/customer/loyaltyEnums';
import {
  DuplicatePromoCodeError,
  InvalidPromoCodeError,
  UnavailablePromoCodeError,
  ValidationError,
  VlCouponNotAllowedForCurrentVlUserError,
  VlCouponNotAllowedForGuestUsersError,
  VlCouponNotAllowedForNonVlUsersError,
} from '@client/contract/errors/typedErrors';
import { ApiError } from '../hosts/ApiError';
import { findPromoCode } from '../seed/promoCodes';
import type { World } from './createWorld';
import { couponsOf } from './loyalty';
import type { User } from './User';
import { registeredUsers } from './users';

/** Applies a promotion code or a loyalty reward to the cart, and returns the normalised code. */
export function enterPromoCode(world: World, user: User, text: string): string {
  const entered = text.trim().toUpperCase();
  if (!entered) throw new ApiError(ValidationError, 'Please enter a promotion code.');
  // Both paths throw on refusal, so a rejected code leaves the cart's lock as it was.
  const code = isReward(world, entered) ? enterReward(world, user, entered) : enterCode(world, user, entered);
  user.cart.isLocked = false;
  return code;
}

function enterCode(world: World, { cart }: User, entered: string): string {
  const promoCode = findPromoCode(entered);
  if (!promoCode) throw new ApiError(InvalidPromoCodeError, `There is no promotion code "${entered}".`);
  const { code, refusedAs } = promoCode;
  if (refusedAs === 'unavailable') {
    throw new ApiError(UnavailablePromoCodeError, `The promotion code ${code} is not available now.`);
  }
  // Compares the seed objects themselves, not their text, as the merging of carts at sign-in does.
  // A code seeded as used gets the same error as one entered twice.
  if (refusedAs === 'used' || cart.promoCodes.some((known) => known.promoCode === promoCode)) {
    throw new ApiError(DuplicatePromoCodeError, `The promotion code ${code} has already been used.`);
  }
  cart.promoCodes.push({ promoCode, addedAt: world.now() });
  return code;
}

/**
 * Searches the coupons of all users, not just this one's, so that another member's reward is
 * refused as such instead of as an unknown code.
 */
const isReward = (world: World, entered: string) =>
  [...registeredUsers(world).values()].some(({ account }) =>
    couponsOf(world, account.membership).some(({ code }) => code === entered),
  );

/**
 * The checks run from the user to the coupon: signed in, a member, the owner, and still active.
 * Each later one relies on those before it, as there are no coupons to search without a
 * membership.
 */
function enterReward(world: World, { cart, account }: User, entered: string): string {
  if (!account) {
    throw new ApiError(VlCouponNotAllowedForGuestUsersError, 'Please sign in to use your reward.');
  }
  if (!account.membership) {
    throw new ApiError(VlCouponNotAllowedForNonVlUsersError, 'Rewards are for members of Velmora.');
  }
  const coupon = couponsOf(world, account.membership).find(({ code }) => code === entered);
  if (!coupon) {
    throw new ApiError(VlCouponNotAllowedForCurrentVlUserError, 'This reward belongs to another member.');
  }
  if (coupon.status !== VelmoraCouponStatus.ACTIVE) {
    throw new ApiError(UnavailablePromoCodeError, 'This reward can no longer be used.');
  }
  // It takes the place of another one.
  cart.rewardCode = coupon.code;
  return coupon.code;
}

/** Removes a code from the cart, or a reward by its type. Removing one that isn't there is not an error. */
export function removePromoCode(world: World, { cart, account }: User, codeOrType: string) {
  // Stored codes are compared with the upper-case text, so a promotion code can be removed in any
  // spelling of its letters.
  cart.promoCodes = cart.promoCodes.filter(({ promoCode }) => promoCode.code !== codeOrType.toUpperCase());
  // The cart stores just the reward's code, so its type has to be looked up among the member's
  // coupons. A guest has no membership, and no reward is found.
  const reward = couponsOf(world, account?.membership).find(({ code }) => code === cart.rewardCode);
  if (reward && [reward.type, reward.code].includes(codeOrType)) cart.rewardCode = undefined;
  // Unlocks the cart even when nothing was removed.
  cart.isLocked = false;
}
