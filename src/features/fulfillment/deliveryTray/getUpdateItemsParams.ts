import type { DeliveryEstimate } from '@client/contract/catalog/sameDayDelivery';
import type { PartialOrderItem, UpdateCartItemParams } from '@client/contract/commerce/cart';
import type { Fulfillment } from '@client/contract/commerce/fulfillment';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { toFulfillmentUpdates } from '../common/cartItemUtils';
import { constructSddFulfillment } from '../common/sameDayDeliveryUtils';

/**
 * The updates that move lines to a method: none while the method lacks its store or its estimate. Throws for an
 * estimate that offers no same-day delivery.
 */
export function getUpdateItemsParams(
  method: FulfillmentMode,
  items: readonly PartialOrderItem[],
  storeFulfillment?: Fulfillment,
  estimate?: DeliveryEstimate,
  preferredAddressId?: string,
): UpdateCartItemParams[] {
  switch (method) {
    case FulfillmentMode.HomeShipping:
      return toFulfillmentUpdates(
        items,
        preferredAddressId ? { mode: method, options: { preferredAddressId } } : { mode: method },
      );
    case FulfillmentMode.SameDayDelivery:
      return estimate ? toFulfillmentUpdates(items, constructSddFulfillment(estimate)) : [];
    case FulfillmentMode.StorePickup:
      return storeFulfillment ? toFulfillmentUpdates(items, storeFulfillment) : [];
  }
}
