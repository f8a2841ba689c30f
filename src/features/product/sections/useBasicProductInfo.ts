import { APIClient } from '@/core/api/APIClient';
import { switchMapWithLoading } from '@/core/streams/switchMapWithLoading';
import { usePlainObservable } from '@/core/streams/usePlainObservable';

/**
 * Loads the basic records of products, in the order of the ids and without those that aren't in the
 * catalogue.
 */
export function useBasicProductInfo(productIds: string[]) {
  const { data, loading, error } = usePlainObservable(
    (productIds$) =>
      productIds$.pipe(switchMapWithLoading((ids) => APIClient.product.getBasicProductInfo(ids))),
    [productIds],
    { retryOnScreenFocus: false },
  );
  return { products: data, isLoadingProducts: loading, error };
}
