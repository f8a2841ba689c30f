import type { Store } from '@client/contract/vehicles/store';
import { useMemo } from 'react';
import { useLoaded } from '@/core/streams/useLoaded';
import { reportSearchFailure, type StoreSearchRequest, StoresService } from './StoresService';

const noStores: Store[] = [];

const getStoreDistance = ({ distanceMiles }: Store) => distanceMiles || -1;

export const nearestFirst = (stores: readonly Store[]): Store[] =>
  [...stores].sort((a, b) => getStoreDistance(a) - getStoreDistance(b));

/**
 * The stores near a request, nearest first. Each new request object starts a search, so memoize it. `stores` keeps its
 * identity until it has other content.
 */
export function useNearestStores(request?: StoreSearchRequest): {
  stores: Store[];
  loading: boolean;
  error?: Error;
} {
  const { data, loading, error } = useLoaded(
    (next) => StoresService.fetchNearestStoresWithDefaultValue(next),
    request,
    reportSearchFailure,
  );
  const stores = useMemo(() => (data?.stores.length ? nearestFirst(data.stores) : noStores), [data]);
  return { stores, loading, error };
}
