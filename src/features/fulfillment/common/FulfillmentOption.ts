import type { SameDayDeliveryInformation } from '@client/contract/commerce/fulfillment';
import type { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';

/** A shopper's choice of how to get an item. It may be incomplete; `toCartItemFulfillment` makes a request of it. */
export interface FulfillmentOption {
  mode?: FulfillmentMode;
  /** The pickup store, or the store that a same-day delivery starts from. */
  storeId?: string;
  /** For same-day delivery only. */
  deliveryOptions?: Partial<SameDayDeliveryInformation> & { zip: string; availableQuantity: number };
}

/** The two boxes under a product's price. "Same day" means store pickup here. */
export enum DefaultFulfillmentMethod {
  SameDay = 'same_day',
  Shipping = 'shipping',
}
