import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import type { Vehicle } from '@client/contract/vehicles/vehicle';
import { useMemo } from 'react';
import { of } from 'rxjs';
import { ProductService } from '@/core/catalog/ProductService';
import type { LoadingState } from '@/core/streams/LoadingState';
import { useLoaded } from '@/core/streams/useLoaded';

/** Loads products in the order of their ids, leaving out unknown ones. The ids are compared by content. */
export function useProducts(
  productIds: readonly string[],
  vehicle?: Vehicle,
  onError?: (error: Error) => void,
): LoadingState<ProductWithOldPrice[]> {
  const ids = productIds.join();
  const request = useMemo(() => ({ ids, vehicle }), [ids, vehicle]);
  return useLoaded(
    (next) => (next.ids ? ProductService.getProducts(next.ids.split(','), next.vehicle) : of([])),
    request,
    onError,
  );
}
