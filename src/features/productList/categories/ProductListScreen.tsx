import { useEffect } from 'react';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { ProductListContainer } from '../screen/ProductListContainer';

/** The screen that every search ends in. */
export function ProductListScreen() {
  const {
    searchPreferences,
    refinementPreferences,
    campaignData,
    useNativeBack = false,
  } = useRouteParams('Products');
  useEffect(() => AnalyticsService.trackSearch(searchPreferences), [searchPreferences]);
  return (
    <ProductListContainer
      searchPreferences={searchPreferences}
      refinementPreferences={refinementPreferences}
      campaignData={campaignData}
      useNativeBack={useNativeBack}
      showPromotion
      showNoResultsSuggestions
    />
  );
}
