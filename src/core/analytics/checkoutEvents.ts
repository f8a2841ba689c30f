import type { OrderPrice } from '@client/contract/commerce/cart';
import { sendToFirebaseAlone } from './eventLog';
import {
  type CategoryPathsByProduct,
  type TrackedOrderItem,
  transformOrderItemsForTracking,
} from './firebaseItems';
import { roundToCents } from './roundToCents';

interface TrackedCart {
  orderItems: TrackedOrderItem[];
  categoryPathsNames: CategoryPathsByProduct;
}

/** Formats the codes for Firebase; undefined if there are none. */
export const toCoupon = (codes: string[] = []): string | undefined =>
  codes.join(',').toLowerCase() || undefined;

const getValue = ({ total, totalTax }: OrderPrice): number => roundToCents(total - totalTax);

const describeItems = ({ orderItems, categoryPathsNames }: TrackedCart) =>
  transformOrderItemsForTracking(orderItems, categoryPathsNames);

export function trackBeginCheckout(
  cart: TrackedCart & { orderPrice: OrderPrice; promoCodes: string[] },
): void {
  sendToFirebaseAlone('begin_checkout', {
    currency: 'USD',
    value: getValue(cart.orderPrice),
    coupon: toCoupon(cart.promoCodes),
    items: describeItems(cart),
  });
}

export function trackViewCart(cart: TrackedCart & { orderPrice: OrderPrice }): void {
  const items = describeItems(cart);
  sendToFirebaseAlone('view_cart', { currency: 'USD', value: getValue(cart.orderPrice), items });
}

interface TrackedPayment extends TrackedCart {
  /** Such as "credit card". */
  paymentType: string;
  amount: number;
  promoCodes: string[];
}

export function trackPaymentInfo(payment: TrackedPayment): void {
  const { paymentType, amount, promoCodes } = payment;
  sendToFirebaseAlone(
    'add_payment_info',
    {
      currency: 'USD',
      value: amount,
      coupon: toCoupon(promoCodes),
      payment_type: paymentType,
      items: describeItems(payment),
    },
    { paymentAmount: amount },
  );
}

interface TrackedShipping {
  /** The shipping mode's label, as the user saw it. */
  shipMode?: string;
  orderPrice: OrderPrice;
  shippedItems: TrackedOrderItem[];
  categoryPathsNames: CategoryPathsByProduct;
  promoCodes: string[];
}

export function trackShippingInfo(shipping: TrackedShipping): void {
  const { shipMode, orderPrice, shippedItems, categoryPathsNames, promoCodes } = shipping;
  const { totalShipping, sameDayDeliveryCharge } = orderPrice;
  // Unit prices, regardless of quantity: the reports have always been calculated this way.
  const itemPrices = shippedItems.reduce((sum, { salePrice }) => sum + salePrice, 0);
  const codesOfItems = new Set(shippedItems.flatMap((item) => item.promoCodes.map(({ code }) => code)));
  sendToFirebaseAlone(
    'add_shipping_info',
    {
      currency: 'USD',
      value: roundToCents(itemPrices + totalShipping + sameDayDeliveryCharge),
      coupon: toCoupon(promoCodes.filter((code) => codesOfItems.has(code))),
      shipping_tier: shipMode?.toLowerCase(),
      items: transformOrderItemsForTracking(shippedItems, categoryPathsNames),
    },
    { shipMode, totalShipping, sameDayDeliveryCharge },
  );
}
