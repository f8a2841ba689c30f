import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import type { UserVehicle } from '@client/contract/vehicles/garage';
import { isEqual } from '@client/core/util/isEqual';
import { useState } from 'react';
import { map, switchMap } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { useValueObservable } from '@/core/streams/useValueObservable';
import { withLoading } from '@/core/streams/withLoading';

interface Query {
  productIds: string[];
  vehicle?: UserVehicle;
}

const noProducts: ProductWithOldPrice[] = [];

// A result carries its query, so that the render that changes the ids is already loading.
const loadAllProducts = (query: Query) =>
  APIClient.product.getProductsByIds(query).pipe(
    withLoading(false),
    map((state) => ({ ...state, query })),
  );

/** Loads products with their fitment for a vehicle. The ids are compared by value, so they need no memoizing. */
export function useAllProducts(productIds: string[], vehicle: UserVehicle | undefined) {
  const [query, setQuery] = useState<Query>({ productIds, vehicle });
  if (query.vehicle !== vehicle || !isEqual(query.productIds, productIds)) setQuery({ productIds, vehicle });

  const latest = useValueObservable((query$) => query$.pipe(switchMap(loadAllProducts)), [query], undefined);
  const result = latest?.query === query ? latest : undefined;
  return { data: result?.data ?? noProducts, loading: !result, error: result?.error };
}
