import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import { type ReactNode, useCallback, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { getTrackingProductListId } from '@/core/analytics/analyticsEventParams';
import { ShareService } from '@/core/catalog/ShareService';
import { useTask } from '@/core/streams/useTask';
import { ToastService } from '@/core/toasts/ToastService';
import { ProductListSkeleton } from '@/features/product/card/ProductListSkeleton';
import { ProductHeader } from '@/features/search/header/ProductHeader';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { SkeletonLoading } from '@/ui/screen/SkeletonLoading';
import { ProductListHeader } from '../header/ProductListHeader';
import { stripHeight } from '../header/ResultsStrip';
import { resultsBarHeight } from '../header/SearchResults';
import { AddVehiclePopup } from '../results/AddVehiclePopup';
import { ProductList } from '../results/ProductList';
import { ProductListEmpty } from '../results/ProductListEmpty';
import type { ProductListContainerProps } from './ProductListContainerProps';
import { ProductTrays, type ProductTraysHandle } from './ProductTrays';
import { useListFulfillment } from './useListFulfillment';
import { useListViewTracking } from './useListViewTracking';
import { type ProductResults, useProductResults } from './useProductResults';
import { LIST_NAME, useProductSaving } from './useProductSaving';
import { goHome, useAddVehiclePrompt, usePartNumberRedirect } from './useResultPrompts';
import { useResultsStrip } from './useResultsStrip';

/** A whole screen that lists the products of a search: the `Products` route, or a step of a builder. */
export function ProductListContainer(props: ProductListContainerProps) {
  const results = useProductResults(props);
  const { products, searchPreferences, fitment, getPrice, hasInterchangeablePartsWithNoResults } = results;
  const fulfillment = useListFulfillment(products, props.itemsInCollection);
  const { saveItem, savedItems, moveToStore } = useProductSaving(props, results, fulfillment);
  const { strip, onScroll } = useResultsStrip(props, results);
  useListViewTracking(results, props.campaignData);
  usePartNumberRedirect(results, props.preventPartNumberSearchRedirect);
  const addVehiclePrompt = useAddVehiclePrompt(results);

  const trays = useRef<ProductTraysHandle>(null);
  const openFulfillmentTray = useCallback(
    (product: ProductWithOldPrice, quantity: number) => trays.current?.openFulfillment(product, quantity),
    [],
  );
  const openDetailsTray = useCallback(
    (product: ProductWithOldPrice) => trays.current?.openDetails(product),
    [],
  );

  const listHeader = props.flatListHeader ?? (
    <ProductListHeader
      {...fitment}
      searchCategory={searchPreferences.searchCategory}
      searchCaption={results.caption}
      products={products}
      productsPerPage={results.productsPerPage}
      isInterchangeSearch={!!searchPreferences.interchangePartNumber}
      hasInterchangeablePartsWithNoResults={hasInterchangeablePartsWithNoResults}
      showFakeProductCard={props.showFakeProductCard ?? true}
      builders={results.extraData?.builders}
      spellCorrection={results.extraData?.spellCorrection}
      setSearchPreferences={results.setSearchPreferences}
      setRefinementPreferences={results.setRefinementPreferences}
    />
  );
  const listId =
    getTrackingProductListId(searchPreferences, hasInterchangeablePartsWithNoResults) ?? 'search plp';
  const isEmpty = !results.isLoadingFirstPage && products.length === 0;
  return (
    <ScreenLayout
      withScrollView={isEmpty}
      header={
        props.renderCustomHeader ? (
          props.renderCustomHeader(strip)
        ) : (
          <SearchResultsHeader opened={props} results={results}>
            {strip}
          </SearchResultsHeader>
        )
      }
      footer={props.footer}
      popup={
        <>
          <ProductTrays
            ref={trays}
            storeId={fulfillment.storeId}
            onStoreChange={moveToStore}
            getPrice={getPrice}
            fitmentVehicle={fitment.fitmentVehicle}
          />
          <AddVehiclePopup {...addVehiclePrompt} />
        </>
      }
    >
      <SkeletonLoading isLoading={results.isLoadingFirstPage} skeleton={skeleton}>
        {isEmpty ? (
          <ProductListEmpty
            showRecommendations
            searchCategory={searchPreferences.searchCategory}
            searchPreferences={searchPreferences}
            showNoResultsSuggestions={props.showNoResultsSuggestions}
          />
        ) : (
          <ProductList
            {...fitment}
            {...getCardProps(props)}
            products={products}
            header={listHeader}
            offset={stripHeight}
            onScroll={onScroll}
            loadMore={results.loadMore}
            isLoading={results.isLoading || fulfillment.isLoadingStores}
            getPrice={getPrice}
            isLoadingPrices={results.isLoadingPrices}
            productPromotion={results.productPromotion}
            fulfillmentStore={fulfillment.store}
            isLoadingStore={fulfillment.isLoadingStores}
            nearestStores={fulfillment.nearbyStores}
            getProductAvailability={fulfillment.getProductAvailability}
            isLoadingAvailability={fulfillment.isLoading}
            previouslyUsedStorePickupFulfillmentStores={fulfillment.previousPickupStores}
            itemsInCollection={props.itemsInCollection}
            savedItems={savedItems}
            addToCart={saveItem}
            openTray={openFulfillmentTray}
            onSelect={openFulfillmentTray}
            openProductDetails={props.useProductDetailsTray ? openDetailsTray : undefined}
            trackingListParams={props.trackingListParams ?? { listName: LIST_NAME, listId }}
          />
        )}
      </SkeletonLoading>
    </ScreenLayout>
  );
}

const styles = StyleSheet.create({ skeleton: { flex: 1, paddingTop: resultsBarHeight } });

/** It leaves room for the results bar, so that the cards appear where their outlines stood. */
const skeleton = (
  <View style={styles.skeleton}>
    <ProductListSkeleton />
  </View>
);

const getCardProps = (props: ProductListContainerProps) => ({
  buttonLabel: props.saveItemLabel ?? 'Add to Cart',
  savedItemButtonLabel: props.savedItemLabel,
  showViewInCart: props.showViewInCart ?? true,
  defaultQuantity: props.defaultQuantity,
  renderCustomAction: props.renderCustomProductAction,
  customProductActionRequiresFulfillment: props.customProductActionRequiresFulfillment,
  style: props.productCardStyle,
  getProductStyles: props.getProductStyles,
  showPriceEachLabel: props.showPriceEachLabel,
  additionalNearStoreInstockLabel: props.additionalNearStoreInstockLabel,
  onItemSaved: props.onItemSaved,
});

interface HeaderProps {
  /** What the list was opened with. */
  opened: ProductListContainerProps;
  results: ProductResults;
  children: ReactNode;
}

function SearchResultsHeader({ opened, results, children }: HeaderProps) {
  const { searchPreferences, refinementPreferences, useNativeBack } = opened;
  const [run] = useTask();
  const share = () =>
    run(
      () =>
        ShareService.shareProductSearch({
          searchPreferences,
          refinementPreferences,
          searchCaption: results.caption,
        }),
      { error: ToastService.showErrorToast },
    );
  return (
    <ProductHeader
      title={results.caption}
      isWithinInterchangeScreen={
        results.hasInterchangeablePartsWithNoResults || !!results.searchPreferences.interchangePartNumber
      }
      navigateBack={useNativeBack ? undefined : goHome}
      onSharePress={share}
    >
      {children}
    </ProductHeader>
  );
}
