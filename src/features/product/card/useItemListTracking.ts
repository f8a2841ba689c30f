import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import { useCallback } from 'react';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { getProductAvailabilityParams } from '@/features/fulfillment/common/availabilityParams';
import { useDelayedScreenFocus } from '@/ui/screen/useDelayedScreenFocus';
import { describeProduct } from '../common/describeProduct';
import type { ProductCardProps } from './ProductCardProps';

export interface TrackingListParams {
  listName: string;
  listId: string;
}

interface Card extends Pick<ProductCardProps, 'getPrice' | 'fulfillmentStore' | 'defaultQuantity'> {
  getProductAvailability: (
    product: ProductWithOldPrice,
    storeId: string | undefined,
    quantity: number,
  ) => { isAvailable: boolean | undefined };
}

/** Reports the listed products once per visit, and returns the function that reports a selected one. */
export function useItemListTracking(
  products: readonly ProductWithOldPrice[],
  { listName, listId }: TrackingListParams,
  { getPrice, getProductAvailability, fulfillmentStore, defaultQuantity = 1 }: Card,
  isLoading: boolean,
) {
  const fulfillmentStoreId = fulfillmentStore?.id;
  const describe = (product: ProductWithOldPrice) => ({
    ...describeProduct(product, getPrice),
    availability: getProductAvailabilityParams({
      item: product,
      fulfillmentStoreId,
      quantity: defaultQuantity,
      isProductAvailable: () =>
        getProductAvailability(product, fulfillmentStoreId, defaultQuantity).isAvailable,
    }),
  });
  // Not `useViewItemListTracking`, for which hundreds of products would be described with each change of the list.
  useDelayedScreenFocus({
    isReady: products.length > 0 && !isLoading,
    operation: () =>
      AnalyticsService.trackViewItemList({ listName, listId, listItems: products.map(describe) }),
  });

  return useCallback(
    (product: ProductWithOldPrice) =>
      AnalyticsService.trackSelectItem({ listName, listId, ...describeProduct(product, getPrice) }),
    [listName, listId, getPrice],
  );
}
