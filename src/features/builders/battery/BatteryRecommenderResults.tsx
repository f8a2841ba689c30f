import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useMemo, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { map, tap } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useFocusCheck } from '@/core/navigation/useFocusCheck';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { useObservable } from '@/core/streams/useObservable';
import { CartService } from '@/core/thunks/CartService';
import type { ItemToSave } from '@/features/fulfillment/addToCart/FulfillmentActions';
import { useProductPrices } from '@/features/product/pricing/useProductPrices';
import { ProductTrays } from '@/features/productList/screen/ProductTrays';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { LinkButton } from '@/ui/controls/LinkButton';
import { commonStyles } from '@/ui/display/commonStyles';
import { Loading } from '@/ui/screen/Loading';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { useLeaveOnError } from '../common/useLeaveOnError';
import { useProductCards } from '../common/useProductCards';
import { BatteryRecommenderCount } from './BatteryRecommenderCount';
import { BatteryRecommenderHeader } from './BatteryRecommenderHeader';
import { BatteryRecommenderNoResultsModal } from './BatteryRecommenderNoResultsModal';
import { type BatteryRecommendationProduct, BatteryRecommenderService } from './BatteryRecommenderService';
import { RecommendationCard } from './RecommendationCard';

const MAX_RECOMMENDATIONS = 2;

const trackedList = { listName: 'battery recommender', listId: 'battery recommender results' };
const noEntries: BatteryRecommendationProduct[] = [];

const saveItem = (item: ItemToSave, productIndexInList: number) =>
  CartService.addItemToCart({
    addToCartParams: { ...item, refreshPartialItems: true },
    trackingInformation: { page: 'battery_recommender_page', productIndexInList, ...trackedList },
  }).pipe(
    tap(() => {
      AnalyticsService.trackGAEvent({
        category: EventCategory.BatteryRecommender,
        action: 'Add to Cart',
        label: item.product.id,
      });
    }),
  );

/** The recommender's last step: the best batteries for the shopper's answers, ready for the cart. */
export function BatteryRecommenderResults() {
  const { vehicle, questionnaireResponse } = useRouteParams('BatteryRecommenderResults');
  const isInFront = useFocusCheck();
  const openCart = () => {
    if (isInFront()) NavigationService.navigate(Routes.CartCheckout());
  };
  const {
    data: entries = noEntries,
    loading,
    error,
  } = useObservable(
    () =>
      BatteryRecommenderService.loadBatteryRecommendationProducts(vehicle, questionnaireResponse).pipe(
        map((all) => all.slice(0, MAX_RECOMMENDATIONS)),
      ),
    [],
    { retryOnScreenFocus: false },
  );
  useLeaveOnError(
    error,
    'There was an error loading battery recommendations. Please try again.',
    'BatteryRecommenderSelectVehicle',
  );
  const [isNoResultsClosed, setIsNoResultsClosed] = useState(false);
  // A swipe back from the list of all batteries returns here, and without results the screen is empty.
  useFocusEffect(useCallback(() => setIsNoResultsClosed(false), []));

  const products = useMemo(() => entries.map(({ product }) => product), [entries]);
  const { getPrice, loading: isLoadingPrices } = useProductPrices(products);
  const { getCardProps, trayProps } = useProductCards(
    { products, getPrice, isLoading: isLoadingPrices },
    trackedList,
  );

  return (
    <ScreenLayout
      header={<BatteryRecommenderHeader />}
      popup={<ProductTrays {...trayProps} />}
      style={{ container: commonStyles.pureBackground }}
    >
      <Loading isLoading={loading}>
        {entries.length > 0 && (
          <ScrollView contentContainerStyle={styles.list}>
            <BatteryRecommenderCount recommendationsCount={entries.length} vehicle={vehicle} />
            {entries.map(({ product, reasonCodes }, index) => (
              <RecommendationCard
                key={product.id}
                {...getCardProps(product)}
                index={index}
                reasonCodes={reasonCodes}
                saveItem={(item) => saveItem(item, index)}
                onItemSaved={openCart}
              />
            ))}
            <LinkButton
              onPress={() => BatteryRecommenderService.viewAllBatteries(vehicle)}
              style={styles.all}
            >
              View All Batteries
            </LinkButton>
          </ScrollView>
        )}
        <BatteryRecommenderNoResultsModal
          isVisible={!error && entries.length === 0 && !isNoResultsClosed}
          onClose={() => setIsNoResultsClosed(true)}
          vehicle={vehicle}
        />
      </Loading>
    </ScreenLayout>
  );
}

const styles = StyleSheet.create({
  list: { paddingTop: scale(16), paddingBottom: scale(8) },
  all: { ...typography.small, alignSelf: 'center', padding: scale(8), color: palette.blue },
});
