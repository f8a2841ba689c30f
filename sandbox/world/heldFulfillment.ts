/*
 * Expands the short fulfillment of a cart line into the detailed form of an order item. The mode
 * selects the branch: pickup gets the store's details, shipping gets the user's address, and
 * same-day delivery combines both with the window, cost and vendor. The expiry check is exported
 * so that locking the cart judges a window by the same rule.
 */
import { VendorKey } from '@client/contract/catalog/sameDayDeliveryEnums';
import type {
  Fulfillment,
  OrderItemAddress,
  OrderItemFulfillment,
  SameDayDeliveryOption,
  StoreFulfillmentInformation,
} from '@client/contract/commerce/fulfillment';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import type { Address } from '@client/contract/customer/address';
import { findStore } from '../seed/stores';
import { shippingAddressOf } from './cart';
import type { World } from './createWorld';
import { findDeliveryArea } from './delivery';
import { toDollars } from './money';
import type { User } from './User';

/** Expands a cart line's fulfillment with the store and address details. */
export function heldFulfillment(world: World, user: User, fulfillment: Fulfillment): OrderItemFulfillment {
  const address = shippingAddressOf(user);
  const shippingAddress = address && toItemAddress(address);
  switch (fulfillment.mode) {
    case FulfillmentMode.StorePickup:
      return { mode: fulfillment.mode, options: storeInformation(fulfillment.options.storeId) };
    case FulfillmentMode.HomeShipping:
      return { mode: fulfillment.mode, options: shippingAddress };
    case FulfillmentMode.SameDayDelivery: {
      const { storeId, zip, windowId, expires } = fulfillment.options;
      // A zip without a delivery area doesn't throw here: the cost becomes 0 and
      // isMissingShippingInfo is false.
      const area = findDeliveryArea(zip);
      return {
        mode: fulfillment.mode,
        options: {
          ...storeInformation(storeId),
          zip,
          windowId,
          expires,
          isWindowExpired: isWindowExpired(world, fulfillment),
          totalShippingCost: toDollars(area?.cost ?? 0),
          vendor: VendorKey.Roadie,
          isMissingShippingInfo: area?.trouble === 'noShippingData',
          shippingAddress,
        },
      };
    }
  }
}

/**
 * The comparison is negated so that an unparsable time counts as expired: Date.parse then gives
 * NaN, and comparing with NaN is false. A window that ends exactly now has expired too.
 */
export const isWindowExpired = (world: World, { options: { expires = '' } }: SameDayDeliveryOption) =>
  !(Date.parse(expires) > world.now());

function storeInformation(storeId: string): StoreFulfillmentInformation {
  // An unknown store still gets a result, with ORV as its branding. The phone pattern turns
  // +12345678901 into 234-567-8901, and leaves a number without +1 as it is.
  const store = findStore(storeId);
  return {
    storeId,
    address: store?.address ?? '',
    city: store?.city ?? '',
    branding: store?.banner.startsWith('BX') ? 'BX' : 'ORV',
    phone: store?.phone?.replace(/^\+1(...)(...)/, '$1-$2-'),
  };
}

/**
 * The type and flag fields are named only to keep them out of the rest object, and so out of the
 * order item.
 */
const toItemAddress = ({
  addressLine2 = '',
  zipCode = '',
  addressType,
  phone1Type,
  isDefaultUserAddress,
  isPayPalAddress,
  ...address
}: Address): OrderItemAddress => ({ ...address, addressLine2, zipCode });
