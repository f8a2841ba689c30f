import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import { useRef } from 'react';
import type { ProductCardProps } from '@/features/product/card/ProductCard';
import { useItemListTracking } from '@/features/product/card/useItemListTracking';
import type { ProductTraysHandle } from '@/features/productList/screen/ProductTrays';
import { useStoreStock } from '../common/useStoreStock';

interface Step {
  /** In the order in which analytics lists them. */
  products: readonly ProductWithOldPrice[];
  getPrice: ProductCardProps['getPrice'];
  listId: string;
  /** Holds back the list's analytics event. */
  isLoading: boolean;
}

/** What the oil, filter and add-on steps share: stock, trays and list analytics, as props for the cards and `ProductTrays`. */
export function useProductStep({ products, getPrice, listId, isLoading }: Step) {
  const stock = useStoreStock(products);
  const trays = useRef<ProductTraysHandle>(null);
  const trackSelectItem = useItemListTracking(
    products,
    { listName: 'oil bundle builder', listId },
    { getPrice, fulfillmentStore: stock.store, getProductAvailability: stock.getProductAvailability },
    isLoading || stock.isLoading,
  );

  const getCardProps = (product: ProductWithOldPrice): ProductCardProps => ({
    ...stock.getCardStock(product),
    product,
    getPrice,
    trackSelectItem,
    buttonLabel: 'Add to Bundle',
    additionalNearStoreInstockLabel: 'Bundle',
    openTray: () => trays.current?.openFulfillment(product, 1),
    openProductDetails: () => trays.current?.openDetails(product),
  });
  const trayProps = {
    ref: trays,
    getPrice,
    storeId: stock.storeId,
    onStoreChange: (_product: ProductWithOldPrice, storeId: string) => stock.setStoreId(storeId),
  };
  return { stock, getCardProps, trayProps };
}
