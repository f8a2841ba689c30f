import type { PromoCode } from '@client/contract/commerce/cart';
import { VelmoraCouponStatus } from '@client/contract/customer/loyaltyEnums';
import type { SeedProduct } from '../seed/products';
import { isReachedBy } from '../seed/promoCodes';
import { bundlesOf } from './bundles';
import type { World } from './createWorld';
import { couponsOf } from './loyalty';
import { type Offer, toCents } from './money';
import type { User } from './User';

/** A discount in a cart. */
export interface Promotion
  extends Offer<{ product: SeedProduct }>,
    Pick<PromoCode, 'promoType' | 'code' | 'name'> {
  kind: 'bundle' | 'code' | 'reward';
  /** Only set for a reward. */
  couponType?: string;
  /** It was valid when it was applied, but has since expired or been used. */
  hasLapsed?: boolean;
}

/** Returns a cart's promotions in the order in which they apply. */
export const promotionsOf = (world: World, user: User): Promotion[] =>
  [...bundlesOf(user.cart), ...enteredCodesOf(world, user), ...rewardOf(world, user)].map((promotion) =>
    promotion.hasLapsed ? { ...promotion, tiers: [] } : promotion,
  );

const enteredCodesOf = (world: World, { cart }: User): Promotion[] =>
  cart.promoCodes.map(({ promoCode, addedAt }) => {
    const { code, name, tiers, category, lifetime = Number.POSITIVE_INFINITY } = promoCode;
    return {
      kind: 'code',
      promoType: category ? 'OI' : 'ORD',
      code,
      name,
      tiers,
      reaches: ({ product }) => isReachedBy(promoCode, product),
      hasLapsed: world.now() >= addedAt + lifetime,
    };
  });

/** Returns the cart's reward, which applies to every product. */
const rewardOf = (world: World, { cart, account }: User): Promotion[] =>
  couponsOf(world, account?.membership)
    .filter(({ code }) => code === cart.rewardCode)
    .map(({ code, title, value, type, status }) => ({
      kind: 'reward',
      promoType: 'VL',
      code,
      name: title,
      tiers: [{ amountOff: toCents(value) }],
      reaches: () => true,
      couponType: type,
      hasLapsed: status !== VelmoraCouponStatus.ACTIVE,
    }));
