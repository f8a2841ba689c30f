import type { Product, ProductDeliveryInfo } from '@client/contract/catalog/product';
import type { DeliveryEstimate } from '@client/contract/catalog/sameDayDelivery';
import type { OrderItemWithoutDeliveryInfo } from '@client/contract/commerce/cart';
import type { TrackedAvailability } from '@/core/analytics/firebaseItems';
import { isSameDayDelivery, isShipToHome, isStorePicked } from './cartItemUtils';
import {
  getOrderItemSddAvailability,
  hasSameDayDelivery,
  isSddNoLongerAvailable,
} from './sameDayDeliveryUtils';

type Status = TrackedAvailability['ISPU'];

const NOT_APPLICABLE = 'not applicable';
const toStatus = (isAvailable: boolean | undefined): Status => (isAvailable ? 'in stock' : 'out of stock');

/** Shipping is either standard or factory-direct; the other kind doesn't apply. */
const getShippingParams = (item: Pick<Product, 'shippable' | 'factoryDirectOrder'>, status: Status) =>
  ({
    STH: item.shippable && !item.factoryDirectOrder ? status : NOT_APPLICABLE,
    FDO: item.shippable && item.factoryDirectOrder ? status : NOT_APPLICABLE,
  }) as const;

interface ProductFacts {
  item: Pick<Product, 'id' | 'storePickable' | 'shippable' | 'factoryDirectOrder'>;
  fulfillmentStoreId?: string | null;
  isProductAvailable: (item: { id: string }, storeId: string, quantity: number) => boolean | undefined;
  quantity: number;
  buyable?: boolean;
}

/** A product's fulfillment availability, for analytics. */
export function getProductAvailabilityParams(facts: ProductFacts): TrackedAvailability {
  const { item, fulfillmentStoreId, isProductAvailable, quantity, buyable } = facts;
  if (buyable === false) {
    return { ISPU: NOT_APPLICABLE, SDHD: NOT_APPLICABLE, STH: NOT_APPLICABLE, FDO: NOT_APPLICABLE };
  }
  const shipping = getShippingParams(item, 'in stock');
  if (!item.storePickable) return { ISPU: NOT_APPLICABLE, SDHD: NOT_APPLICABLE, ...shipping };
  const ISPU = fulfillmentStoreId
    ? toStatus(isProductAvailable(item, fulfillmentStoreId, quantity))
    : 'unknown';
  return { ISPU, SDHD: 'unknown', ...shipping };
}

interface OrderItemFacts {
  item: Pick<
    OrderItemWithoutDeliveryInfo,
    | 'productId'
    | 'quantity'
    | 'fulfillment'
    | 'storePickable'
    | 'shippable'
    | 'factoryDirectOrder'
    | 'availability'
  >;
  isZipEligibleForSdhd: boolean;
  deliveryInfo?: ProductDeliveryInfo;
  deliveryEstimate?: DeliveryEstimate;
}

/**
 * A cart line's fulfillment availability, for analytics. The cart has stock data only for the line's current
 * mode.
 */
export function getOrderItemAvailabilityParams(facts: OrderItemFacts): TrackedAvailability {
  const { item } = facts;
  const getStatus = (isHeld: boolean) => (isHeld ? toStatus(item.availability?.available) : 'unknown');
  return {
    ISPU: item.storePickable ? getStatus(isStorePicked(item)) : NOT_APPLICABLE,
    SDHD: getSameDayStatus(facts),
    ...getShippingParams(item, getStatus(isShipToHome(item))),
  };
}

function getSameDayStatus({
  item,
  isZipEligibleForSdhd,
  deliveryInfo,
  deliveryEstimate,
}: OrderItemFacts): Status {
  const isOffered = item.storePickable && isZipEligibleForSdhd && hasSameDayDelivery(deliveryInfo);
  if (!isOffered || isSddNoLongerAvailable(deliveryInfo)) return NOT_APPLICABLE;
  if (!isSameDayDelivery(item))
    return toStatus((deliveryInfo?.method.SDD?.availableQuantity ?? 0) >= item.quantity);

  const firstWindow = deliveryEstimate?.deliveryWindows?.[0];
  if (!firstWindow?.windowId || firstWindow.isExpired) return NOT_APPLICABLE;
  return toStatus(getOrderItemSddAvailability(item, deliveryEstimate).available);
}
