import type { ShipMode, ShippingMethodLabel } from '@client/contract/commerce/cart';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { countOf } from '@/core/texts/countOf';

export const getStandardDeliverySubText = (amount: number) => `Free on orders $${amount}+`;

/** The start of a line that ends with the ZIP code. */
export const getDeliveryCostText = (cost: number) =>
  cost === 0 ? 'Free Delivery to ' : `$${cost} Delivery Fee to `;

export function constructTimeLabel({ min, max }: ShippingMethodLabel): string {
  if (min !== max) return `${min}-${max} business days`;
  return countOf(min, 'business day');
}

export function getLabelForTracking(method: FulfillmentMode, shipMode?: ShipMode): string {
  if (method === FulfillmentMode.StorePickup) return 'store pickup & curbside';
  if (method === FulfillmentMode.SameDayDelivery) return 'same day home delivery';
  return `${shipMode?.displayText.toLowerCase() ?? 'standard'} delivery`;
}
