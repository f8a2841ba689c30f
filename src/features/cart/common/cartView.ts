import type { LightCart, OrderItemWithoutDeliveryInfo } from '@client/contract/commerce/cart';
import { isEqual } from '@client/core/util/isEqual';
import { isSameDayDelivery, isShipToHome, isStorePicked } from '@/features/fulfillment/common/cartItemUtils';

export type CartLine = OrderItemWithoutDeliveryInfo;

type Lists = 'orderItems' | 'allAddedPromoCodes' | 'orderItemsLevelPromos';
type LoadedCart = Partial<LightCart> & Pick<LightCart, Lists>;

/** The last loaded cart, with what the screen derives from it alone. */
export type CartView = ReturnType<typeof describeCart>;

function describeCart(cart: LoadedCart) {
  const { orderId, orderPrice, orderItems, allAddedPromoCodes, appliedVelmoraPromoCode } = cart;
  const storePickupItems = orderItems.filter(isStorePicked);
  const shipToHomeItems = orderItems.filter(isShipToHome);
  const sameDayDeliveryItems = orderItems.filter(isSameDayDelivery);
  const hasHomeShippedItems = shipToHomeItems.length > 0;
  const hasSameDayDeliveryItems = sameDayDeliveryItems.length > 0;
  const activePromoCodes = allAddedPromoCodes.filter(({ active }) => active);
  const grouped = [...storePickupItems, ...shipToHomeItems, ...sameDayDeliveryItems];
  const rewardType = appliedVelmoraPromoCode?.couponType;
  return {
    order: orderId && orderPrice ? { ...orderPrice, orderId } : undefined,
    orderPrice,
    orderItems,
    storePickupItems,
    shipToHomeItems,
    sameDayDeliveryItems,
    cartProductIds: [...new Set(grouped.map(({ productId }) => productId))],
    hasHomeShippedItems,
    hasSameDayDeliveryItems,
    hasShippedItems: hasHomeShippedItems || hasSameDayDeliveryItems,
    hasItemsOutOfStock: orderItems.some(({ availability }) => availability?.available === false),
    hasMissingItems: orderItems.some(({ isMissingFromUnbxd }) => isMissingFromUnbxd),
    hasRestrictedItems: orderItems.some(({ restrictedForSale }) => restrictedForSale),
    hasIncompatibleItems: storePickupItems.length > 0 && hasSameDayDeliveryItems,
    sameDayDeliveryZip: (hasSameDayDeliveryItems && cart.zipCodeForSameDayDelivery) || undefined,
    amountToQualifyForFreeShipping: cart.amountToQualifyForFreeShipping,
    appliedVelmoraPromoCode,
    allAddedPromoCodes,
    activePromoCodes,
    analyticsPromoCodes: [...(rewardType ? [rewardType] : []), ...activePromoCodes.map(({ code }) => code)],
    orderItemsLevelPromos: cart.orderItemsLevelPromos,
  };
}

export const emptyCartView = describeCart({
  orderItems: [],
  allAddedPromoCodes: [],
  orderItemsLevelPromos: [],
});

/** A line as the cart has it now. A tray that was opened on it may have an older one. */
export const findCurrentLine = ({ orderItems }: Pick<CartView, 'orderItems'>, line: CartLine): CartLine =>
  orderItems.find(({ orderItemId }) => orderItemId === line.orderItemId) ?? line;

const reuse = <Value>(previous: unknown, next: Value) =>
  isEqual(previous, next) ? (previous as Value) : next;

/** The view of a loaded cart. Each line and field that has not changed keeps its identity, so nothing renders for it. */
export function toCartView(cart: LightCart, previous = emptyCartView): CartView {
  const known = new Map(previous.orderItems.map((line) => [line.orderItemId, line]));
  const orderItems = cart.orderItems.map((line) => reuse(known.get(line.orderItemId), line));
  const fields = Object.entries(describeCart({ ...cart, orderItems }));
  const view = Object.fromEntries(
    fields.map(([key, value]) => [key, reuse(previous[key as keyof CartView], value)]),
  ) as CartView;
  // The reward is the exception: if it has expired and its removal failed, each load must start another try.
  return { ...view, appliedVelmoraPromoCode: cart.appliedVelmoraPromoCode };
}
