import { StyleSheet } from 'react-native';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { WebsiteUrlBuilder } from '@/core/catalog/WebsiteUrlBuilder';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useObservable } from '@/core/streams/useObservable';
import { RecommendationScreen } from '@/features/product/recommendations/RecommendationParams';
import { RecommendationService } from '@/features/product/recommendations/RecommendationService';
import { SearchHeader } from '@/features/search/header/SearchHeader';
import { wunderkind } from '@/platform/vendors/wunderkind';
import { scale } from '@/ui/base/scale';
import { commonStyles } from '@/ui/display/commonStyles';
import { Loading } from '@/ui/screen/Loading';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { useScreenFocusEffect } from '@/ui/screen/useScreenFocusEffect';
import { ProductCategoryList } from './ProductCategoryList';

function trackScreenView() {
  wunderkind.trackScreenViewEvent(WebsiteUrlBuilder.homeUrl, 'CATEGORY');
  const tracking = RecommendationService.trackEvent({ screen: RecommendationScreen.CATEGORIES }).subscribe();
  return () => tracking.unsubscribe();
}

const loadProductCategories = () => APIClient.category.getHamburgerMenuCategories();

/** "Shop All": the whole category tree. */
export function ProductCategories() {
  const { data, loading } = useObservable(loadProductCategories, [], {
    retryOnScreenFocus: false,
    onError: (error) => logger.error('Error loading the product categories', error),
  });
  useScreenFocusEffect(trackScreenView);
  return (
    <ScreenLayout
      style={{ container: commonStyles.pureBackground }}
      header={
        <SearchHeader
          withBackButton
          onBarcodeButtonPress={() => NavigationService.navigate(Routes.ProductBarcodeScanner())}
        />
      }
    >
      <Loading isLoading={loading}>
        <ProductCategoryList categories={data} contentStyle={styles.list} />
      </Loading>
    </ScreenLayout>
  );
}

const styles = StyleSheet.create({
  // The first row's line hides under the header.
  list: { marginTop: -scale(1), paddingHorizontal: scale(16), paddingBottom: scale(16) },
});
