import type { Store } from '@client/contract/vehicles/store';
import { useMemo, useState } from 'react';
import { tap } from 'rxjs';
import { switchMapWithLoading } from '@/core/streams/switchMapWithLoading';
import { usePlainObservable } from '@/core/streams/usePlainObservable';
import { reportSearchFailure, type StoreSearchRequest, StoresService } from './StoresService';

const noStores: Store[] = [];

const options = { retryOnScreenFocus: false, onError: (error: Error) => reportSearchFailure(error) };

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
  // The search starts in an effect. Until then the last result must not pass for that of the new request.
  const [startedRequest, setStartedRequest] = useState(request);
  const { data, loading, error } = usePlainObservable(
    (request$) =>
      request$.pipe(
        tap((next) => setStartedRequest(next)),
        switchMapWithLoading((next) => StoresService.fetchNearestStoresWithDefaultValue(next)),
      ),
    [request],
    options,
  );
  const stores = useMemo(() => (data?.stores.length ? nearestFirst(data.stores) : noStores), [data]);
  return { stores, loading: loading || startedRequest !== request, error };
}
