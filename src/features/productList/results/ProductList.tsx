import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import { type ReactElement, useCallback, useMemo, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollViewProps,
  StyleSheet,
  View,
} from 'react-native';
import type { Observable } from 'rxjs';
import type { ItemToSave } from '@/features/fulfillment/addToCart/FulfillmentActions';
import { type TrackingListParams, useItemListTracking } from '@/features/product/card/useItemListTracking';
import { ProductPromotionDetailsTray } from '@/features/product/promotions/ProductPromotionDetailsTray';
import { useDailyUserPromotion } from '@/features/product/promotions/useDailyUserPromotion';
import { useReopenModalOnRefocus } from '@/features/product/promotions/useReopenModalOnRefocus';
import { scale } from '@/ui/base/scale';
import { List } from '@/ui/display/List';
import { LoadingIndicator } from '@/ui/screen/LoadingIndicator';
import { type CollectionItem, findCollectionItem } from './CollectionItem';
import { CollectionProductCard, type CollectionProductCardProps } from './CollectionProductCard';

type Product = ProductWithOldPrice;

/** The props that the list passes unchanged to every card. */
type SharedCardProps = Omit<CollectionProductCardProps, 'product' | 'trackSelectItem' | 'saveItem'>;

interface Props extends SharedCardProps {
  products: readonly Product[];
  header: ReactElement;
  /** The height of the strip that the rows scroll beneath. */
  offset?: number;
  /** Shows the spinner below the rows. */
  isLoading: boolean;
  isLoadingPrices: boolean;
  /** The ids of the products that are in the cart or the collection. */
  savedItems: ReadonlySet<string>;
  itemsInCollection?: readonly CollectionItem[];
  /** Store ids by product id. */
  previouslyUsedStorePickupFulfillmentStores: Readonly<Record<string, string>>;
  trackingListParams: TrackingListParams;
  addToCart: (item: ItemToSave, index: number) => Observable<unknown>;
  loadMore: () => void;
  onScroll: ScrollViewProps['onScroll'];
}

const getKey = ({ id }: Product) => id;

/** The scrolling list of product cards. It recycles its rows: a card must keep what it holds by product. */
export function ProductList({
  products,
  header,
  offset = 0,
  isLoading,
  isLoadingPrices,
  isLoadingAvailability,
  savedItems,
  itemsInCollection,
  previouslyUsedStorePickupFulfillmentStores,
  trackingListParams,
  addToCart,
  loadMore,
  onScroll,
  ...card
}: Props) {
  const { getPrice, productPromotion } = card;
  const isAnythingLoading = isLoading || isLoadingPrices || !!isLoadingAvailability;
  const trackSelectItem = useItemListTracking(products, trackingListParams, card, isAnythingLoading);
  const saveItem = useCallback(
    (item: ItemToSave) =>
      addToCart(
        item,
        products.findIndex(({ id }) => id === item.product.id),
      ),
    [addToCart, products],
  );

  const { data: dailyPromotion } = useDailyUserPromotion();
  const [promotedProduct, setPromotedProduct] = useState<Product>();
  const [isTrayVisible, setIsTrayVisible] = useState(false);
  const { allowReopen } = useReopenModalOnRefocus(useCallback(() => setIsTrayVisible(true), []));
  const showPromoDetailsModal = useCallback((product: Product) => {
    setPromotedProduct(product);
    setIsTrayVisible(true);
  }, []);

  const renderItem = ({ item, index }: { item: Product; index: number }) => (
    <View role="group" accessibilityLabel={`Product ${index + 1}`}>
      <CollectionProductCard
        {...card}
        showFitment
        product={item}
        itemSaved={savedItems.has(item.id)}
        collectionItem={findCollectionItem(itemsInCollection, item.id)}
        previouslyUsedPickupStore={previouslyUsedStorePickupFulfillmentStores[item.id]}
        promoTitle={dailyPromotion?.promoTitle}
        promoCode={dailyPromotion?.promoCode}
        showPromoDetailsModal={showPromoDetailsModal}
        trackSelectItem={trackSelectItem}
        saveItem={saveItem}
      />
    </View>
  );
  // The list reports its end once. Scrolling on there asks again for a page that has failed.
  const retryAtEnd = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, layoutMeasurement, contentSize } = nativeEvent;
    if (contentOffset.y + layoutMeasurement.height >= contentSize.height - 1) loadMore();
  };
  const insets = useMemo(() => ({ paddingTop: offset, paddingBottom: offset }), [offset]);
  return (
    <View style={[styles.frame, { marginTop: -offset }]}>
      <List
        role="group"
        accessibilityLabel="Products List"
        data={products}
        keyExtractor={getKey}
        renderItem={renderItem}
        ListHeaderComponent={header}
        ListFooterComponent={
          <View style={styles.footer}>
            <LoadingIndicator visible={isLoading} />
          </View>
        }
        contentContainerStyle={insets}
        onScroll={onScroll}
        scrollEventThrottle={50}
        onEndReached={loadMore}
        onScrollEndDrag={retryAtEnd}
        onEndReachedThreshold={0.01}
        maintainVisibleContentPosition={keepTopInView}
      />
      {promotedProduct && dailyPromotion && productPromotion?.status === 'ok' && (
        <ProductPromotionDetailsTray
          key={promotedProduct.id}
          isVisible={isTrayVisible}
          product={promotedProduct}
          activePromotion={dailyPromotion}
          productPromotion={productPromotion}
          price={getPrice(promotedProduct.id)}
          hideTray={() => setIsTrayVisible(false)}
          onNavigationOut={allowReopen}
        />
      )}
    </View>
  );
}

// A banner or the fitment box arrives after the rows. Holding the rows in place would push it out of sight.
const keepTopInView = { disabled: true };

const styles = StyleSheet.create({
  frame: { flex: 1 },
  footer: { height: scale(60), marginBottom: scale(20) },
});
