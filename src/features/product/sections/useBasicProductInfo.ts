import { APIClient } from '@/core/api/APIClient';
import { useLoaded } from '@/core/streams/useLoaded';

/**
 * Loads the basic records of products, in the order of the ids and without those that aren't in the
 * catalogue.
 */
export function useBasicProductInfo(productIds: string[]) {
  const { data, loading, error } = useLoaded((ids) => APIClient.product.getBasicProductInfo(ids), productIds);
  return { products: data, isLoadingProducts: loading, error };
}
