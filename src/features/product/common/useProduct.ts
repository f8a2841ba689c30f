import type { Vehicle } from '@client/contract/vehicles/vehicle';
import { useMemo } from 'react';
import { ProductService } from '@/core/catalog/ProductService';
import { useLoaded } from '@/core/streams/useLoaded';

/** Loads a product, with its fitment for the vehicle if there is one. An unknown id yields no data and no error. */
export function useProduct(productId: string, vehicle?: Vehicle, onError?: (error: Error) => void) {
  const request = useMemo(() => ({ productId, vehicle }), [productId, vehicle]);
  return useLoaded((next) => ProductService.getProduct(next.productId, next.vehicle), request, onError);
}
