import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import { useRef } from 'react';
import type { ProductCardProps } from '@/features/product/card/ProductCard';
import { type TrackingListParams, useItemListTracking } from '@/features/product/card/useItemListTracking';
import type { ProductTraysHandle } from '@/features/productList/screen/ProductTrays';
import { useStoreStock } from './useStoreStock';

export interface CardList {
  /** In the order in which analytics lists them. */
  products: readonly ProductWithOldPrice[];
  getPrice: ProductCardProps['getPrice'];
  /** Holds back the list's analytics event. */
  isLoading: boolean;
}

/** What the cards of a builder's lists share: stock, trays and list analytics, as props for them and `ProductTrays`. */
export function useProductCards(
  { products, getPrice, isLoading }: CardList,
  trackingListParams: TrackingListParams,
) {
  const stock = useStoreStock(products);
  const trays = useRef<ProductTraysHandle>(null);
  const trackSelectItem = useItemListTracking(
    products,
    trackingListParams,
    { getPrice, fulfillmentStore: stock.store, getProductAvailability: stock.getProductAvailability },
    isLoading || stock.isLoading,
  );

  const getCardProps = (product: ProductWithOldPrice): ProductCardProps => ({
    ...stock.getCardStock(product),
    product,
    getPrice,
    trackSelectItem,
    openTray: () => trays.current?.openFulfillment(product, 1),
  });
  const trayProps = {
    ref: trays,
    getPrice,
    storeId: stock.storeId,
    onStoreChange: (_product: ProductWithOldPrice, storeId: string) => stock.chooseStore(storeId),
  };
  return { getCardProps, trayProps };
}
