import type { PickupPerson } from '@client/contract/commerce/cart';
import type { Fulfillment } from '@client/contract/commerce/fulfillment';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import type { Address } from '@client/contract/customer/address';
import { ValidationError } from '@client/contract/errors/typedErrors';
import { ApiError } from '../hosts/ApiError';
import type { SeedProduct } from '../seed/products';
import type { PromoCode } from '../seed/promoCodes';
import { findAddress } from './addressBook';
import type { World } from './createWorld';
import { newId } from './newId';
import type { CartPayment } from './payments';
import { type ShippingMethod, standardShipping } from './shipping';
import type { User } from './User';

export interface CartLine {
  orderItemId: string;
  product: SeedProduct;
  quantity: number;
  /** As requested: stores and addresses are resolved when the cart is read. */
  fulfillment: Fulfillment;
}

/** A user's cart. Prices are not stored, but calculated on each read. */
export interface CartState {
  /** Assigned on first use, and kept until the cart is ordered. */
  orderId?: string;
  lines: CartLine[];
  promoCodes: { promoCode: PromoCode; addedAt: number }[];
  /** The code of the applied loyalty reward. There is at most one. */
  rewardCode?: string;
  shippingMethod: ShippingMethod;
  /** Read it through `shippingAddressOf`. */
  shippingAddressId?: string;
  pickupPerson?: PickupPerson;
  payments: CartPayment[];
  /** Whether nothing has changed since the user went to checkout. */
  isLocked: boolean;
}

const maxQuantity = 99;

export const createCart = (): CartState => ({
  lines: [],
  promoCodes: [],
  shippingMethod: standardShipping,
  payments: [],
  isLocked: false,
});

export function orderIdOf(world: World, { cart }: User): string {
  cart.orderId ??= newId(world);
  return cart.orderId;
}

/** Returns the cart's shipping address, or undefined if the user has not chosen one or has deleted it. */
export const shippingAddressOf = ({ cart, addressBook }: User): Address | undefined =>
  findAddress(addressBook, cart.shippingAddressId ?? '');

export function shipTo(cart: CartState, addressId: string) {
  cart.shippingAddressId = addressId;
  cart.isLocked = false;
}

/** Adds products to the cart, merging them into matching lines, and returns the affected lines. */
export function addLines(world: World, user: User, items: Omit<CartLine, 'orderItemId'>[]): CartLine[] {
  const { cart } = user;
  checkQuantities(cart, items);
  return items.map((item) => {
    const same = cart.lines.find((line) => isSameLine(line, item));
    if (same) same.quantity += item.quantity;
    const line = same ?? { ...item, orderItemId: newId(world) };
    if (!same) cart.lines.push(line);
    fulfill(user, line, item.fulfillment);
    return line;
  });
}

export interface LineChange {
  line: CartLine;
  /** Unchanged when absent. */
  quantity?: number;
  fulfillment?: Fulfillment;
}

/** Updates lines, and merges those that become identical. */
export function changeLines(user: User, changes: LineChange[]) {
  const { cart } = user;
  checkQuantities(
    cart,
    changes.map(({ line: { product, quantity }, ...change }) => ({
      product,
      quantity: (change.quantity ?? quantity) - quantity,
    })),
  );
  for (const { line, quantity = line.quantity, fulfillment = line.fulfillment } of changes) {
    line.quantity = quantity;
    fulfill(user, line, fulfillment);
  }
  for (const line of cart.lines) {
    const first = cart.lines.find((other) => isSameLine(other, line));
    if (!first || first === line) continue;
    first.quantity += line.quantity;
    removeLine(cart, line);
  }
}

export function removeLine(cart: CartState, removed: CartLine) {
  cart.lines = cart.lines.filter((line) => line !== removed);
  cart.isLocked = false;
}

/** Merges a guest's cart into the account's at sign-in. The guest's choices win. */
export function takeOverCart(world: World, user: User, { cart: guest }: User) {
  if (guest.lines.length === 0) return;
  const { cart } = user;
  for (const { product, quantity, fulfillment } of guest.lines) {
    const room = maxQuantity - quantityOf(cart.lines, product);
    if (room > 0) addLines(world, user, [{ product, quantity: Math.min(quantity, room), fulfillment }]);
  }
  const isNew = ({ promoCode }: CartState['promoCodes'][number]) =>
    !cart.promoCodes.some((known) => known.promoCode === promoCode);
  cart.promoCodes.push(...guest.promoCodes.filter(isNew));
  cart.shippingAddressId = guest.shippingAddressId ?? cart.shippingAddressId;
  cart.pickupPerson = guest.pickupPerson ?? cart.pickupPerson;
}

function fulfill(user: User, line: CartLine, fulfillment: Fulfillment) {
  const { cart } = user;
  cart.isLocked = false;
  line.fulfillment = fulfillment;
  if (fulfillment.mode === FulfillmentMode.SameDayDelivery) {
    // All same-day items are delivered together, so they share the latest choice.
    for (const other of cart.lines.filter(isDeliveredSameDay)) other.fulfillment = fulfillment;
  }
  if (fulfillment.mode === FulfillmentMode.HomeShipping && !shippingAddressOf(user)) {
    cart.shippingAddressId = fulfillment.options?.preferredAddressId;
  }
}

export const isDeliveredSameDay = ({ fulfillment }: CartLine) =>
  fulfillment.mode === FulfillmentMode.SameDayDelivery;

type Item = Pick<CartLine, 'product' | 'fulfillment'>;

const isSameLine = (one: Item, other: Item) =>
  one.product === other.product && placeOf(one.fulfillment) === placeOf(other.fulfillment);

const placeOf = (fulfillment: Fulfillment) =>
  fulfillment.mode === FulfillmentMode.StorePickup ? fulfillment.options.storeId : fulfillment.mode;

type Amount = Pick<CartLine, 'product' | 'quantity'>;

const quantityOf = (amounts: Amount[], product: SeedProduct) =>
  amounts.reduce((total, amount) => total + (amount.product === product ? amount.quantity : 0), 0);

function checkQuantities({ lines }: CartState, added: Amount[]) {
  if (!added.every(({ quantity }) => Number.isInteger(quantity))) {
    throw new ApiError(ValidationError, 'Products are only sold whole.');
  }
  if (added.some(({ product }) => quantityOf([...lines, ...added], product) > maxQuantity)) {
    throw new ApiError(ValidationError, `Nobody can order more than ${maxQuantity} of one product.`);
  }
}
