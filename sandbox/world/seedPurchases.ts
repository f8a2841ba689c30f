/*
 * Gives a seeded user stored cards and past orders. The orders aren't written out by hand: each
 * one is put into a temporary cart, counted and recorded by the same functions that serve a real
 * order, so its totals follow from the products and the pricing code. Dates are set relative to
 * the world's clock, which keeps a seeded order equally old whenever the world is started. The
 * user's address book must be filled first, since both functions return without seeding anything
 * if they find no suitable address.
 */
import { VendorKey } from '@client/contract/catalog/sameDayDeliveryEnums';
import type { Fulfillment } from '@client/contract/commerce/fulfillment';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { CardType, PaymentMethod } from '@client/contract/commerce/paymentEnums';
import type { Address } from '@client/contract/customer/address';
import { storedCards } from '../seed/cards';
import { fewOrders, manyOrders, type SeededOrder, waitingOrders } from '../seed/orders';
import { productNumbered } from '../seed/products';
import { createCardToken } from './cardTokens';
import { addLines, createCart } from './cart';
import { countCart } from './countCart';
import type { World } from './createWorld';
import { findDeliveryArea } from './delivery';
import { toDollars } from './money';
import { keepOrder, type OrderRecord } from './orders';
import { payPalAddressOf, payPalEmail } from './payPal';
import { recordOrder } from './recordOrder';
import type { User } from './User';
import { storeCard } from './wallet';

const day = 24 * 60 * 60 * 1000;

/** Seeds the stored cards of a user, who must have an address. */
export function seedWallet(world: World, { wallet, addressBook }: User, amount: 'one' | 'all') {
  const [address] = addressBook.addresses;
  if (!address) return;
  // An end of `undefined` makes `slice` take the whole list.
  for (const { nickName, expiresInYears, ...card } of storedCards.slice(
    0,
    amount === 'one' ? 1 : undefined,
  )) {
    // Relative to the current year, so with 2 years a card seeded in 2030 runs until December
    // 2032.
    const year = new Date(world.now()).getUTCFullYear() + expiresInYears;
    const info = { ...card, cardExpirationMonth: '12', cardExpirationYear: String(year) };
    storeCard(world, wallet, createCardToken('seed', info, world.now()), { nickName, address });
  }
}

const orderSets = { waiting: waitingOrders, few: fewOrders, all: manyOrders };

/** Seeds the past orders of a user, who must have a store and an address with same-day delivery. */
export function seedOrders(world: World, user: User, amount: keyof typeof orderSets) {
  // Picks the first address in a same-day delivery area, which isn't necessarily the user's first
  // address.
  const address = user.addressBook.addresses.find(({ zipCode }) => findDeliveryArea(zipCode));
  if (!address) return;
  for (const seed of orderSets[amount]) {
    // Without its own `updatedDaysAgo`, an order's single step is dated to the moment it was
    // placed. An order without a status gets no steps at all.
    const { orderId, status, placedDaysAgo, updatedDaysAgo = placedDaysAgo } = seed;
    const { isStillRequested, isBeyondCancellation } = seed;
    keepOrder(world, user, {
      orderId,
      placedAt: world.now() - placedDaysAgo * day,
      steps: status ? [{ at: world.now() - updatedDaysAgo * day, status }] : [],
      record: recordSeeded(world, user, address, seed),
      isStillRequested,
      isBeyondCancellation,
    });
  }
}

/** Builds a seeded order's record as if the user had ordered those items today. */
function recordSeeded(
  world: World,
  user: User,
  address: Address,
  { orderId, lines, pickupPerson, isPaidByPayPal, refund }: SeededOrder,
): OrderRecord {
  // The cart belongs to a shallow copy of the user, so the user's own cart stays as it is. The
  // address book is still shared with the original, which is where the address id has to be found.
  const cart = { ...createCart(), shippingAddressId: address.addressId, pickupPerson };
  const shopper = { ...user, cart };
  // Pickup lines need a default store that exists, because `recordOrder` throws for an unknown
  // one.
  const store = { storeId: user.defaultStoreId ?? '' };
  const window = { vendor: VendorKey.Roadie, totalShippingCost: 0, isWindowExpired: false };
  const ways: Record<FulfillmentMode, Fulfillment> = {
    [FulfillmentMode.HomeShipping]: { mode: FulfillmentMode.HomeShipping },
    [FulfillmentMode.StorePickup]: { mode: FulfillmentMode.StorePickup, options: store },
    [FulfillmentMode.SameDayDelivery]: {
      mode: FulfillmentMode.SameDayDelivery,
      options: { ...store, ...window, zip: address.zipCode ?? '' },
    },
  };
  // Lines are grouped by mode, then by part number with a quantity. `Object.entries` types its
  // keys as plain strings, hence the cast.
  for (const [mode, pieces] of Object.entries(lines)) {
    for (const [partNumber, quantity] of Object.entries(pieces)) {
      const fulfillment = ways[mode as FulfillmentMode];
      addLines(world, shopper, [{ product: productNumbered(partNumber), quantity, fulfillment }]);
    }
  }

  // The order of steps matters: the lines must be in the cart before it is counted, the total must
  // be known before a payment can cover it, and `recordOrder` reads that payment.
  const counted = countCart(world, shopper);
  const paid = { id: orderId, currency: 'USD', amount: toDollars(counted.total) };
  shopper.cart.payments = [
    isPaidByPayPal
      ? {
          instruction: { ...paid, paymentMethod: PaymentMethod.PayPal },
          billingAddress: payPalAddressOf(world, user),
          payPalEmail,
        }
      : {
          instruction: { ...paid, paymentMethod: CardType.visa, account: 'XXXXXXXXXXXX1111' },
          billingAddress: address,
        },
  ];
  const record = recordOrder(orderId, shopper, counted);
  // Added to the finished record as a negative payment, so a refund of 1500 cents shows as -15
  // dollars while the grand total stays what it was.
  if (refund) {
    record.paymentInstructions.push({
      paymentMethod: PaymentMethod.GiftCard,
      amount: -toDollars(refund),
      account: 'XXXXXXXXXXXX7713',
    });
  }
  return record;
}
