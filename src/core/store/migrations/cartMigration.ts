import type { PartialOrderItem } from '@client/contract/commerce/cart';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { logger } from '../../api/logger';
import { createMigration, type StoredState } from './createMigration';

export const currentCartVersion = 3;

export const cartMigration = createMigration(
  {
    2: async ({ localItems = [], ...state }) => ({
      ...state,
      localItems: convertLines(localItems, toV2LocalItem, 'localItems'),
    }),
    3: async ({ localItems = [], itemsQuantity: _, ...state }) => ({
      ...state,
      partialOrderItems: convertLines(localItems, toV3PartialOrderItem, 'localItems to partial order items'),
    }),
  },
  'cart',
);

/** Drops an unreadable line and keeps the others. */
function convertLines<Line>(
  lines: StoredState[],
  convert: (line: StoredState) => Line | undefined,
  description: string,
): Line[] {
  return lines.flatMap((line) => {
    try {
      return convert(line) ?? [];
    } catch (failure) {
      logger.error(`An error occured while thransforming persisted ${description}`, failure);
      return [];
    }
  });
}

function toV2LocalItem({ productId, quantity, storeId, sameDayDelivery }: StoredState) {
  if (!storeId) return { productId, quantity, fulfillment: { mode: FulfillmentMode.HomeShipping } };
  if (sameDayDelivery) return undefined;
  return { productId, quantity, fulfillment: { mode: FulfillmentMode.StorePickup, options: { storeId } } };
}

function toV3PartialOrderItem({
  productId,
  quantity,
  fulfillment,
}: StoredState): PartialOrderItem | undefined {
  const convertedFulfillment = toV3Fulfillment(fulfillment);
  return convertedFulfillment && { orderItemId: '', productId, quantity, fulfillment: convertedFulfillment };
}

function toV3Fulfillment({ mode, options }: StoredState): PartialOrderItem['fulfillment'] | undefined {
  switch (mode) {
    case FulfillmentMode.StorePickup:
      return { mode, options: { storeId: options.storeId, address: '', city: '' } };
    case FulfillmentMode.HomeShipping:
      return { mode };
    case FulfillmentMode.SameDayDelivery: {
      const { storeId, zip, totalShippingCost, expires, windowId, vendor } = options;
      return {
        mode,
        options: {
          address: '',
          city: '',
          storeId,
          zip,
          totalShippingCost,
          expires,
          isWindowExpired: false,
          windowId,
          vendor,
        },
      };
    }
  }
}
