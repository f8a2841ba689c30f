/*
 * Checks a user's cart, turns it into a kept order and gives the user a new cart. The cart is
 * counted once, and that count feeds the checks, the record and the settlement, so they agree on
 * the amounts, which are in cents. The checks throw an `ApiError` before anything is consumed.
 * After them, stock, gift card balances, loyalty points and the reward are settled, and the
 * function that reverses this is kept with the order as `undo`.
 */
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import {
  DeclinedPayPalPaymentError,
  InvalidAddressError,
  InvalidCouponError,
  InvalidPaymentError,
  NoOrderItemsForOrderError,
  OrderTotalMismatchError,
  RestrictedSaleError,
  SDDWindowExpiredError,
  UnavailableProductQuantityError,
  UnlockedCartError,
} from '@client/contract/errors/typedErrors';
import { ApiError } from '../hosts/ApiError';
import { createCart, orderIdOf, shippingAddressOf } from './cart';
import { type CountedCart, type CountedLine, countCart } from './countCart';
import type { World } from './createWorld';
import { spendGiftCard } from './giftCards';
import { isWindowExpired } from './heldFulfillment';
import { earnPoints, redeemReward } from './loyalty';
import { sum, toCents } from './money';
import { keepOrder, type Order, planSteps } from './orders';
import type { Promotion } from './promotions';
import { recordOrder } from './recordOrder';
import { restock, take } from './stock';
import type { User } from './User';

/** Turns a user's cart into an order, and starts a new cart. */
export function placeOrder(world: World, user: User): Order {
  const counted = countCart(world, user);
  checkLines(world, user, counted);
  checkPayments(user, counted);

  const orderId = orderIdOf(world, user);
  const record = recordOrder(orderId, user, counted);
  // The properties are evaluated from top to bottom, so `settle` runs last. `recordOrder` throws
  // for an unknown store, and at that point no stock or balance has been touched yet.
  const order = {
    orderId,
    placedAt: world.now(),
    steps: planSteps(world, record),
    record,
    undo: settle(world, user, counted),
  };
  keepOrder(world, user, order);
  // The cart object is replaced and not emptied, because `undo` still holds the old cart's
  // payments. It must come after `recordOrder` and `settle`, which read `user.cart`.
  user.cart = createCart();
  return order;
}

/**
 * The first check that fails decides the error, so an empty cart is reported as empty even if it
 * is unlocked too.
 */
function checkLines(world: World, user: User, { lines, discounts }: CountedCart) {
  if (lines.length === 0) throw new ApiError(NoOrderItemsForOrderError, 'There is nothing in the cart.');
  if (!user.cart.isLocked) throw new ApiError(UnlockedCartError, 'The cart has changed since the checkout.');
  if (lines.some(({ isRestricted }) => isRestricted)) {
    throw new ApiError(RestrictedSaleError, 'Something in the cart must not be sold in this state.');
  }
  if (lines.some(({ product, quantity, stock }) => product.isDelisted || quantity > stock)) {
    throw new ApiError(UnavailableProductQuantityError, 'There is not enough of everything in the cart.');
  }
  if (
    lines.some(
      ({ fulfillment }) =>
        fulfillment.mode === FulfillmentMode.SameDayDelivery && isWindowExpired(world, fulfillment),
    )
  ) {
    throw new ApiError(SDDWindowExpiredError, 'It is too late for this delivery.');
  }
  // One same-day or home-shipped line is enough to need an address. A cart with nothing but store
  // pickups needs none.
  const isShipped = lines.some(({ fulfillment }) => fulfillment.mode !== FulfillmentMode.StorePickup);
  if (isShipped && !shippingAddressOf(user)) {
    throw new ApiError(InvalidAddressError, 'Nobody has told where to ship the order.');
  }
  // `promotionsOf` takes away the tiers of a lapsed promotion, which can raise the total. Checking
  // this before the payments names the code as the cause, not a payment that falls short.
  checkPromotions(discounts);
}

/** Throws when a code or reward in the cart is no longer valid. */
export function checkPromotions(promotions: Promotion[]) {
  const lapsed = promotions.find(({ hasLapsed }) => hasLapsed);
  if (lapsed) {
    throw new ApiError(InvalidCouponError, `The code ${lapsed.code} has expired.`, {
      couponCode: lapsed.code,
    });
  }
}

/**
 * The payments must match the total to the cent. For a total of 4000, a gift card of 2500 and a
 * card payment of 1500 pass, while 1499 or 1501 on the card throws. The sum is made in cents,
 * since dollar fractions don't add up exactly.
 */
function checkPayments({ cart: { payments } }: User, { total }: CountedCart) {
  const paid = sum(payments.map(({ instruction }) => toCents(instruction.amount)));
  if (paid < total) throw new ApiError(InvalidPaymentError, 'The order is not paid for.');
  if (paid > total)
    throw new ApiError(OrderTotalMismatchError, 'The payments are more than the order costs.');
  const declined = payments.find(({ isDeclined }) => isDeclined);
  if (declined) {
    throw declined.payPalEmail
      ? new ApiError(DeclinedPayPalPaymentError, 'PayPal has declined the payment.')
      : new ApiError(InvalidPaymentError, 'The bank has declined the payment.');
  }
}

/** Consumes the order's stock, gift card balances and reward. Returns a function that undoes this. */
function settle(world: World, { cart, account }: User, { lines, subTotal, totalAdjustment }: CountedCart) {
  const { rewardCode, payments } = cart;
  const membership = account?.membership;
  // Works in both directions: 1 charges the gift cards and earns points, -1 gives the money back
  // and takes the points away. Points follow the goods after adjustments, without shipping or tax:
  // a subtotal of 5000 with an adjustment of -500 counts as 4500.
  const spend = (sign: 1 | -1) => {
    for (const { giftCardNumber, instruction } of payments) {
      if (giftCardNumber) spendGiftCard(world, giftCardNumber, sign * toCents(instruction.amount));
    }
    if (membership) earnPoints(world, membership, sign * (subTotal + totalAdjustment));
  };

  for (const line of lines) take(world, storeIdOf(line), line.product.id, line.quantity);
  spend(1);
  if (membership && rewardCode) redeemReward(membership, rewardCode);
  return () => {
    for (const line of lines) restock(world, storeIdOf(line), line.product.id, line.quantity);
    spend(-1);
    const reward = membership?.rewards.find(({ code }) => code === rewardCode);
    if (reward) reward.isRedeemed = false;
  };
}

/**
 * Without a store id, `take` and `restock` count the units against the warehouse, which is where
 * home shipping draws from.
 */
const storeIdOf = ({ fulfillment }: CountedLine) =>
  fulfillment.mode === FulfillmentMode.HomeShipping ? undefined : fulfillment.options.storeId;
