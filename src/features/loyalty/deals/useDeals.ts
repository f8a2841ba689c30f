import type { DealsResponse } from '@client/contract/content/deal';
import { keepFresh } from '@/core/streams/keepFresh';
import { useLoaded } from '@/core/streams/useLoaded';
import { DealService } from './DealService';

const noDeals: DealsResponse = { deals: [], remarks: [] };

/** Loads a page of deals, and again only when the token changes. A failed load counts as an empty page. */
export function useDeals(pageToken: string | undefined) {
  const {
    data = noDeals,
    loading,
    error,
  } = useLoaded((token) => keepFresh(() => DealService.getDeals({ pageToken: token })), pageToken);
  return { data, loading, error };
}
