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
  /** As it was asked for: stores and addresses are looked up when somebody reads the cart. */
  fulfillment: Fulfillment;
}

/** What somebody is about to order. Prices aren't in it: they are counted when somebody asks. */
export interface CartState {
  /** Given when it is first needed, and kept until the cart is ordered. */
  orderId?: string;
  lines: CartLine[];
  promoCodes: { promoCode: PromoCode; addedAt: number }[];
  /** The code of the one loyalty reward. */
  rewardCode?: string;
  shippingMethod: ShippingMethod;
  /** Read it by `shippingAddressOf`. */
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

/** Where the cart ships to. There is none while the user hasn't chosen one, or has deleted it since. */
export const shippingAddressOf = ({ cart, addressBook }: User): Address | undefined =>
  findAddress(addressBook, cart.shippingAddressId ?? '');

/** Puts products into the cart, each into the line that has it already, if there is one. Gives these lines. */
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
  /** Stays as it is without a new one. */
  quantity?: number;
  fulfillment?: Fulfillment;
}

/** Changes lines. Those that become the same become one. */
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

/** At sign-in a guest's cart joins that of the account. What the guest chose for it holds. */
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
    // All that is delivered the same day comes together, so it shares the newest choice.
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
  if (added.some(({ product }) => quantityOf([...lines, ...added], product) > maxQuantity)) {
    throw new ApiError(ValidationError, `Nobody can order more than ${maxQuantity} of one product.`);
  }
}
