import type { ProductSortingCriteria } from '@client/contract/catalog/product';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import type { SearchPreferences } from '@/core/catalog/searchPreferences';

export const trackRefinement = (action: string, label: string) =>
  AnalyticsService.trackGAEvent({ category: EventCategory.Refine, action, label });

export const sortKeyToEventLabel: Record<ProductSortingCriteria['key'], string> = {
  BEST_MATCH: 'best match',
  MOST_POPULAR: 'most popular',
  NAME_A_Z: 'brand (a-z)',
  NAME_Z_A: 'brand (z-a)',
  PRICE_HIGH_LOW: 'price (high to low)',
  PRICE_LOW_HIGH: 'price (low to high)',
  TOP_RATED: 'top rated',
};

const INTERCHANGE = 'parts interchange';

function describeSearch(
  { searchPhrase, searchCategory, brand, interchangePartNumber, productIds, upc }: SearchPreferences,
  hasInterchangeableParts: boolean,
): { kind: string; suffix: string } | undefined {
  const named = (kind: string, name: string) => ({ kind, suffix: ` - ${name.toLowerCase()}` });
  if (searchPhrase) return named(hasInterchangeableParts ? INTERCHANGE : 'search', searchPhrase);
  if (searchCategory) return named('category', searchCategory.name);
  if (brand) return named('brand', brand.name);
  if (interchangePartNumber) return named(INTERCHANGE, interchangePartNumber);
  if (productIds?.length) return { kind: 'product ids', suffix: '' };
  return upc ? named(INTERCHANGE, upc) : undefined;
}

/** The `page_detail` of events from the pills, such as "category - brakes". */
export function getTopFilterSectonPageDetail(search: SearchPreferences, hasInterchangeableParts: boolean) {
  const page = describeSearch(search, hasInterchangeableParts);
  return page && `${page.kind}${page.suffix}`;
}

/** The `page_detail` of events from the vehicle switch, such as "via category plp - brakes". */
export function getFilterByVehicleModulePageDetail(
  search: SearchPreferences,
  hasInterchangeableParts: boolean,
) {
  const page = describeSearch(search, hasInterchangeableParts);
  return page && `via ${page.kind} plp${page.suffix}`;
}
