import type { SearchPreferences } from '../catalog/searchPreferences';
import { EventCategory } from './EventCategory';

const categories: Partial<Record<string, string>> = {
  Home: EventCategory.Home,
  Products: EventCategory.ProductList,
  ProductDetails: EventCategory.ProductDetail,
  CartCheckout: EventCategory.CartAndCheckout,
  Account: EventCategory.Account,
  Search: EventCategory.Search,
  CouponsAndDeals: EventCategory.CouponsAndDeals,
  RebatesAndSweepstakes: EventCategory.RebatesAndSweepstakes,
  BatteryRecommenderResults: EventCategory.BatteryRecommender,
  OilBundleBuilderSelectOilBundle: EventCategory.OilBundleBuilder,
};

/** Returns the analytics category for events on a screen; most screens have none. */
export const getEventCategoryByRoute = (routeName: string): string | undefined => categories[routeName];

const locationIds: Partial<Record<string, string>> = {
  Products: 'product list screen',
  // Unlike the screen's category, which says "detail".
  ProductDetails: 'product details screen',
  SavedForLater: 'saved for later screen',
};

/** Returns the analytics name of the place where a product was added to the cart. */
export const getEventLocationIdByRouteName = (routeName: string): string | undefined =>
  locationIds[routeName];

/** The analytics id of a product list. Interchangeable parts may be shown in place of an empty search result. */
export function getTrackingProductListId(
  search: SearchPreferences,
  showsInterchangeableParts = false,
): string | undefined {
  if (showsInterchangeableParts) return 'parts interchange plp';
  if (search.searchPhrase) return 'search plp';
  if (search.searchCategory) return 'category plp';
  if (search.brand) return 'brand plp';
  if (search.interchangePartNumber) return 'parts interchange plp';
  return search.productIds && 'product ids plp';
}
