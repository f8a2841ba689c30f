/*
 * Works out what a cart costs at the moment of the call. Each line first gets the price, tax rate
 * and stock that go with its destination, then the lines are totalled with promotions and delivery
 * charges, and gift cards come off last. The totals are not written back to the cart, so a caller
 * has to count again after a change.
 */
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { salesTax } from '../seed/salesTax';
import { findStore } from '../seed/stores';
import { type CartLine, isDeliveredSameDay, shippingAddressOf } from './cart';
import type { World } from './createWorld';
import { findDeliveryArea } from './delivery';
import { countOrder, type PricedLine, priceOf, sum, toCents } from './money';
import { isGiftCard } from './payments';
import { promotionsOf } from './promotions';
import { shippingCost } from './shipping';
import { stockOf } from './stock';
import type { User } from './User';

/** A cart line with the data that its price and availability depend on. */
interface CheckedLine extends CartLine, PricedLine {
  /** The stock at the line's store or warehouse. */
  stock: number;
  isRestricted: boolean;
}

export type CountedCart = ReturnType<typeof countCart>;
export type CountedLine = CountedCart['lines'][number];

/** Calculates a cart's current totals. All amounts are cents. */
export function countCart(world: World, user: User) {
  const { cart } = user;
  const lines = cart.lines.map((line) => checkLine(world, user, line));
  const home = lines.filter(({ fulfillment }) => fulfillment.mode === FulfillmentMode.HomeShipping);
  // Factory-direct products ship to the home too, but add nothing towards the free shipping
  // amount.
  const purchaseForFreeShipping = sum(home.filter(({ product }) => !product.isFactoryDirect).map(priceOf));
  // Shipping is charged once there is a home-shipped line, whatever method the cart holds. Without
  // a same-day line the ZIP code is undefined, no area is found and that charge is 0.
  const counted = countOrder(lines, promotionsOf(world, user), {
    shipping: home.length > 0 ? shippingCost(cart.shippingMethod, purchaseForFreeShipping) : 0,
    sameDayDelivery: findDeliveryArea(sameDayZipOf(user))?.cost ?? 0,
  });
  const giftCards = sum(
    cart.payments.filter(isGiftCard).map(({ instruction }) => toCents(instruction.amount)),
  );
  // Gift cards of 6000 cents against a total of 5000 leave 0 due, not -1000; the total itself
  // stays 5000.
  return { ...counted, purchaseForFreeShipping, balanceDue: Math.max(0, counted.total - giftCards) };
}

export function sameDayZipOf({ cart }: User): string | undefined {
  // One line can speak for all, because the cart gives its same-day lines a shared fulfillment.
  const fulfillment = cart.lines.find(isDeliveredSameDay)?.fulfillment;
  return fulfillment?.mode === FulfillmentMode.SameDayDelivery ? fulfillment.options.zip : undefined;
}

function checkLine(world: World, user: User, line: CartLine): CheckedLine {
  const { product, fulfillment } = line;
  const isHome = fulfillment.mode === FulfillmentMode.HomeShipping;
  const store = isHome ? undefined : findStore(fulfillment.options.storeId);
  // Kept apart from the tax state below: the default store is good enough to estimate tax, but
  // must not make a product count as restricted.
  const state = isHome ? shippingAddressOf(user)?.state : store?.state;
  // Until the user enters an address, tax is based on the default store's state.
  const taxState = state ?? findStore(user.defaultStoreId ?? '')?.state ?? '';
  return {
    ...line,
    unitPrice: product.salePrice,
    coreCharge: product.coreCharge,
    fee: product.fee,
    taxRate: salesTax[taxState] ?? 0,
    stock: stockOf(world, store?.id, product.id),
    isRestricted: state !== undefined && product.restrictedIn.includes(state),
  };
}
