import type { PricesWithDiscount, ProductPriceWithDiscountInfo } from '@client/contract/catalog/price';
import { useState } from 'react';
import { first, map, type Observable, of, switchMap } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { usePriceChanges } from '@/core/api/usePriceChanges';
import type { ProductPriceAsyncState } from '@/core/catalog/ProductPriceAsyncState';
import { pickPriced } from '@/core/catalog/pickPriced';
import { keepEqual } from '@/core/store/keepEqual';
import { ProductPromotionService } from './ProductPromotionService';
import { useRelatedModels } from './useRelatedModels';

export type ProductPromotion = PricesWithDiscount['promotion'];

type PricedProduct = Parameters<typeof APIClient.productPricing.getPricesForProducts>[0][number];

interface ProductPrices {
  prices: ReadonlyMap<string, ProductPriceWithDiscountInfo>;
  loading: boolean;
  error?: unknown;
  /** Changes identity whenever any price state may have changed. */
  getPrice: (productId: string) => ProductPriceAsyncState;
  /** The daily promotion's latest status. It lasts as long as the list keeps earlier prices. */
  productPromotion: ProductPromotion;
}

const noItems: readonly PricedProduct[] = [];
const getId = ({ id }: { id: string }) => id;

/**
 * The current prices of the products that a screen shows; a list that grows requests only its new products.
 * Keep `items` stable between renders: every new list object starts a load. When the shopper returns to the app and the
 * prices have changed, they are all requested again.
 */
export function useProductPrices(
  items: readonly PricedProduct[] | undefined,
  { withDailyPromotion = false, retryOnScreenFocus = false } = {},
): ProductPrices {
  const [productPromotion, setProductPromotion] = useState<ProductPromotion>();
  const { modelsByKey, getRelated, loading, error, reload } = useRelatedModels({
    items: items ?? noItems,
    itemKeyFn: getId,
    modelKeyFn: getId,
    retryOnScreenFocus,
    requestFn: (products) =>
      (withDailyPromotion ? getDailyPromoCode() : of(undefined)).pipe(
        switchMap((promoCode) => APIClient.productPricing.getPricesForProducts(products, promoCode)),
        map(({ prices, promotion }) => {
          // A further page may need no request, or its request may fail. The cards above it keep their teasers.
          const keepsPrices = products.length < (items?.length ?? 0);
          setProductPromotion((known) => keepEqual(known, promotion ?? (keepsPrices ? known : undefined)));
          return pickPriced(prices);
        }),
      ),
  });
  usePriceChanges(reload);
  return { prices: modelsByKey, loading, error, getPrice: getRelated, productPromotion };
}

const getDailyPromoCode = (): Observable<string | undefined> =>
  ProductPromotionService.getUserDailyProductPromotion().pipe(
    first(({ loading }) => !loading),
    map(({ data }) => data?.promoCode),
  );
