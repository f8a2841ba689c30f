/*
 * Turns seeded deals into the contract's coupons and other offers. The route picks a page by its
 * token, and readDeal computes expiry times from the world's clock on each request, so seeded
 * deals do not grow stale.
 */
import { type Deal, DealsRequestSchema, type DealsResponse } from '@client/contract/content/deal';
import { DealsPage } from '@client/contract/content/dealEnums';
import type { FastifyInstance } from 'fastify';
import { websiteUrl } from '../addresses';
import { readInput } from '../hosts/readInput';
import { dealsPages, type SeededDeal } from '../seed/deals';

const hour = 60 * 60 * 1000;
const expiresTimeZone = 'America/New_York';

/** Routes for coupons, offers and rebates. */
export function dealsArea(api: FastifyInstance) {
  api.get('/deals', ({ query, world }): DealsResponse => {
    const { pageToken = DealsPage.CouponsAndDeals } = readInput(DealsRequestSchema, query, 'query');
    // An unknown token gives empty lists, not an error.
    const { deals = [], remarks = [] } = dealsPages[pageToken] ?? {};
    return { deals: deals.map((deal) => readDeal(deal, world.now())), remarks };
  });
}

function readDeal({ code, endsInHours, ...deal }: SeededDeal, now: number): Deal {
  const imageUrl = deal.imageUrl && websiteUrl + deal.imageUrl;
  if (code) {
    // Without a duration a coupon lasts four weeks, or 672 hours.
    const expires = now + (endsInHours ?? 4 * 7 * 24) * hour;
    return { text: '', ...deal, imageUrl, type: 'coupon', code, expires, expiresTimeZone };
  }
  // Other deals without a duration get no expiry fields, since spreading undefined adds nothing.
  const end = endsInHours && { expires: now + endsInHours * hour, expiresTimeZone };
  return { ...deal, imageUrl, type: 'other', ...end };
}
