import type { DealsResponse } from '@client/contract/content/deal';
import { keepFresh } from '@/core/streams/keepFresh';
import { useLoaded } from '@/core/streams/useLoaded';
import { DealService } from './DealService';

const noDeals: DealsResponse = { deals: [], remarks: [] };

/** Loads a page of deals, and again only when the token changes. Without a result, `data` is an empty page. */
export function useDeals(pageToken: string | undefined) {
  const load = (token?: string) => keepFresh(() => DealService.getDeals({ pageToken: token }));
  const { data = noDeals, ...state } = useLoaded(load, pageToken);
  return { ...state, data };
}
