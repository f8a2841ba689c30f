import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import { useCallback, useMemo } from 'react';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { getProductAvailabilityParams } from '@/features/fulfillment/common/availabilityParams';
import { useViewItemListTracking } from '@/ui/screen/useViewItemListTracking';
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
  const listItems = useMemo(
    () =>
      products.map((product) => ({
        ...describeProduct(product, getPrice),
        availability: getProductAvailabilityParams({
          item: product,
          fulfillmentStoreId,
          quantity: defaultQuantity,
          isProductAvailable: () =>
            getProductAvailability(product, fulfillmentStoreId, defaultQuantity).isAvailable,
        }),
      })),
    [products, getPrice, getProductAvailability, fulfillmentStoreId, defaultQuantity],
  );
  useViewItemListTracking({ isReady: products.length > 0 && !isLoading, listName, listId, listItems });

  return useCallback(
    (product: ProductWithOldPrice) =>
      AnalyticsService.trackSelectItem({ listName, listId, ...describeProduct(product, getPrice) }),
    [listName, listId, getPrice],
  );
}
