import type { ShipMode, ShippingMethodLabel } from '@client/contract/commerce/cart';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';

export const getStandardDeliverySubText = (amount: number) => `Free on orders $${amount}+`;

/** The start of a line that the ZIP code ends. */
export const getDeliveryCostText = (cost: number) =>
  cost === 0 ? 'Free Delivery to ' : `$${cost} Delivery Fee to `;

export function constructTimeLabel({ min, max }: ShippingMethodLabel): string {
  if (min !== max) return `${min}-${max} business days`;
  return `${min} business ${min === 1 ? 'day' : 'days'}`;
}

export function getLabelForTracking(method: FulfillmentMode, shipMode?: ShipMode): string {
  if (method === FulfillmentMode.StorePickup) return 'store pickup & curbside';
  if (method === FulfillmentMode.SameDayDelivery) return 'same day home delivery';
  return `${shipMode?.displayText.toLowerCase() ?? 'standard'} delivery`;
}
