import type { BaseOrderDetails } from '@client/contract/commerce/order';
import type { OrderCreationRequest } from '@client/contract/commerce/orderCreationRequest';
import { tealium } from '@/platform/vendors/tealium';
import { wunderkind } from '@/platform/vendors/wunderkind';
import { logger } from '../api/logger';
import { NavigationInspectorService } from '../navigation/NavigationInspectorService';
import { isBaseOrderDetails } from '../orders/orderRecords';
import { CampaignDataService } from './CampaignDataService';
import { toCoupon } from './checkoutEvents';
import { getTealiumCommonData } from './commonData';
import { logEvent, sendOnceGathered, sendToFirebase } from './eventLog';
import { type TrackedOrderItem, transformOrderItemsForTracking } from './firebaseItems';
import { hashEmail } from './hashEmail';
import { KochavaService } from './KochavaService';
import { roundToCents } from './roundToCents';
import { EnhancedEcommerceAction, TrackingEventName } from './trackingNames';

type Order = BaseOrderDetails | OrderCreationRequest;

/**
 * Builds the order data for Tealium and Kochava. The cart lines supply fields that the order's lines lack.
 */
function extractTrackingOrderInfo(order: Order, orderItems: TrackedOrderItem[]) {
  // The server may leave out a list that would be empty.
  const { sthItems = [], sddItems = [], ispuItems = [] } = order;
  const items = [...sthItems, ...sddItems, ...ispuItems];
  const { shipmentInfo } = sthItems[0] ?? {};
  return {
    order_id: getOrderId(order),
    order_subtotal: order.productSubtotal,
    product_core_charges: items.map(({ coreCharges }) => coreCharges),
    product_id: items.map(({ productId }) => productId),
    product_name: items.map(({ name }) => name),
    product_brand: items.map(({ brandName }) => brandName),
    product_price: items.map(({ price }) => price),
    product_quantity_no: items.map(({ quantity }) => quantity),
    product_discount: items.map(({ adjustment }) => adjustment),
    items_subtotal: items.map(({ price, quantity, adjustment }) =>
      roundToCents(price * quantity + adjustment).toFixed(2),
    ),
    product_category: orderItems.map(({ category }) => category),
    order_promo: [...new Set(orderItems.flatMap(({ promoCodes: [first] }) => (first ? [first.code] : [])))],
    currency: 'USD',
    total_core_charges: order.totalCoreCharge,
    order_total: order.grandTotal,
    tax_amount: order.totalTax,
    shipping_speed: shipmentInfo ? [shipmentInfo.arrivesIn] : [],
    shipping_amount: order.totalShippingCharge,
    payment_method: order.paymentInstructions.map(({ paymentMethod }) => paymentMethod ?? ''),
    delivery_method: items.map(({ fulfillmentMode }) => fulfillmentMode),
  };
}

const getOrderId = (order: Order): string => (isBaseOrderDetails(order) ? order.orderId : order.id);

const getCampaignFields = () => {
  const campaign = CampaignDataService.getTealiumCampaignData();
  return { ir_clickid: campaign?.clickid, utm_source: campaign?.utm_source };
};

export function trackPurchase(order: Order, orderItems: TrackedOrderItem[]): void {
  const screen_title = NavigationInspectorService.getCurrentRouteName();

  async function gatherData() {
    const common = await getTealiumCommonData();
    return {
      ...common,
      event_name: 'app_purchase',
      screen_title,
      enh_checkout_step: '3',
      enh_action: EnhancedEcommerceAction.PURCHASE,
      enh_checkout_option: 'Order OK',
      ...extractTrackingOrderInfo(order, orderItems),
      hash_customeremail: hashEmail(common.email),
      ...getCampaignFields(),
    };
  }

  function send(data: Awaited<ReturnType<typeof gatherData>>) {
    sendPurchaseToFirebase(order, orderItems);
    sendPurchaseToWunderkind(order, orderItems);
    tealium.trackEvent(TrackingEventName.PURCHASE, data);
    KochavaService.sendEvent(TrackingEventName.PURCHASE, data);
    logEvent('app_purchase', { orderId: data.order_id, orderTotal: data.order_total });
    logger.info('Purchase event sent data to Tealium & Kochava');
  }

  sendOnceGathered(gatherData(), send, (error) =>
    logger.error('Purchase event failed to obtain formatted event data', error),
  );
}

function sendPurchaseToFirebase(order: Order, orderItems: TrackedOrderItem[]): void {
  const { grandTotal, totalShippingCharge, totalTax } = order;
  sendToFirebase('purchase', {
    currency: 'USD',
    value: roundToCents(grandTotal - totalShippingCharge - totalTax),
    shipping: totalShippingCharge,
    tax: totalTax,
    coupon: toCoupon(order.promotions),
    transaction_id: getOrderId(order),
    items: transformOrderItemsForTracking(orderItems),
  });
}

function sendPurchaseToWunderkind(order: Order, orderItems: TrackedOrderItem[]): void {
  const { billingAddress, shippingAddress } = order;
  wunderkind.trackPurchaseEvent({
    coupons: order.promotions ?? [],
    orderId: getOrderId(order),
    invoice: {
      amount: order.grandTotal,
      shipping: order.totalShippingCharge,
      currency: 'USD',
      totalDiscount: Math.abs(order.totalAdjustment),
      tax: order.totalTax,
    },
    customer: {
      email: billingAddress?.email1 || shippingAddress?.email1 || 'unknown',
      phone: billingAddress?.phone1 || shippingAddress?.phone1 || 'unknown',
    },
    products: orderItems.map(({ productId, salePrice, quantity }) => ({
      skuId: productId,
      productId,
      price: salePrice,
      quantity,
    })),
    goal: 'purchase',
    paymentMethod: order.paymentInstructions[0]?.paymentMethod,
  });
}

export function trackPurchasedItemsWithPromos(orderItems: TrackedOrderItem[]): void {
  const promoted = orderItems.filter(({ promoCodes }) => promoCodes.length > 0);
  if (promoted.length === 0) return;
  const purchased_items = promoted.map(({ productId, promoCodes }) => ({
    productId,
    promoCodes: promoCodes.map(({ code }) => code).join(','),
  }));
  sendOnceGathered(
    getTealiumCommonData(),
    (common) =>
      tealium.trackEvent(TrackingEventName.PURCHASED_ITEMS_WITH_PROMOS, {
        ...common,
        event_name: 'purchased_items_with_promos',
        purchased_items,
        ...getCampaignFields(),
      }),
    (error) => logger.error('Purchase event failed to obtain common data', error),
  );
}
