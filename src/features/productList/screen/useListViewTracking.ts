import { useRoute } from '@react-navigation/native';
import { useComplexViewTracking } from '@/core/analytics/useComplexViewTracking';
import { WebsiteUrlBuilder } from '@/core/catalog/WebsiteUrlBuilder';
import type { RouteParams } from '@/core/navigation/routeParams';
import { useCleanup } from '@/core/streams/useCleanup';
import { wunderkind } from '@/platform/vendors/wunderkind';
import { useDelayedScreenFocus } from '@/ui/screen/useDelayedScreenFocus';
import type { ProductResults } from './useProductResults';

/** Reports each visit of the list to analytics and marketing, unless the list is a part of some other screen. */
export function useListViewTracking(
  results: ProductResults,
  campaignData: RouteParams['Products']['campaignData'],
) {
  const { searchPreferences, refinementPreferences, products, getPrice } = results;
  const cleanup = useCleanup();
  const isReady = useRoute().name === 'Products' && !results.isLoading;

  const { isFocused } = useDelayedScreenFocus({
    isReady,
    operation: () =>
      cleanup.add(
        WebsiteUrlBuilder.getProductListUrl(searchPreferences, refinementPreferences).subscribe((url) =>
          reportToMarketing(url, results),
        ),
      ),
  });
  useComplexViewTracking({
    screen: 'Products',
    campaignData,
    isScreenLoading: !isFocused || !isReady || results.isLoadingPrices,
    payload: () => ({
      products: products.map((product) => ({ product, price: getPrice(product.id).item })),
      searchType: searchPreferences.searchCategory ? 'Category' : 'Search',
    }),
  });
}

function reportToMarketing(url: string, { searchPreferences, products }: ProductResults) {
  const { searchCategory, searchPhrase, brand, interchangePartNumber, productIds, upc } = searchPreferences;
  wunderkind.trackScreenViewEvent(url, 'SEARCH');
  if (products.length === 0) return;
  const ids = products.map(({ id }) => id);
  const term = searchPhrase || brand?.name || interchangePartNumber || productIds?.join(',') || upc;
  if (searchCategory) wunderkind.trackViewCategoryEvent(ids, url, searchCategory.name);
  else if (term) wunderkind.trackViewSearchEvent(ids, url, term);
}
