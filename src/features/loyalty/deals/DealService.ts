import type { Deal, DealsResponse } from '@client/contract/content/deal';
import { DealsPage } from '@client/contract/content/dealEnums';
import { map, type Observable } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { shared } from '@/core/streams/shared';

/** The deal pages that the app supports. Without a token the backend sends its general page. */
export const DealPageToken = {
  Velmora: DealsPage.Velmora,
  RebatesAndSweepstakes: DealsPage.RebatesSweepstakes,
} as const;

/** Highest id first. Ids that are not numbers keep the backend's order. */
const dealsComparator = (a: Deal, b: Deal) => Number(b.id) - Number(a.id) || 0;

export const DealService = {
  getDeals: (request: { pageToken?: string }): Observable<DealsResponse> =>
    APIClient.deal.getDeals(request).pipe(
      map(({ deals, remarks = [] }) => ({ deals: [...deals].sort(dealsComparator), remarks })),
      shared(),
    ),
};
