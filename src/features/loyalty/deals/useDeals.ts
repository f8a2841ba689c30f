import type { DealsResponse } from '@client/contract/content/deal';
import { switchMapWithLoading } from '@/core/streams/switchMapWithLoading';
import { usePlainObservable } from '@/core/streams/usePlainObservable';
import { DealService } from './DealService';

const noDeals: DealsResponse = { deals: [], remarks: [] };

/** Loads a page of deals, and again only when the token changes. A failed load counts as an empty page. */
export function useDeals(pageToken: string | undefined) {
  const { data = noDeals, loading } = usePlainObservable(
    (token$) => token$.pipe(switchMapWithLoading((token) => DealService.getDeals({ pageToken: token }))),
    [pageToken],
    { retryOnScreenFocus: false },
  );
  return { data, loading };
}
