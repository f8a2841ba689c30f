import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { useCallback, useDeferredValue, useMemo, useState } from 'react';
import { ScrollView, type ScrollViewProps, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import type { ProductPriceAsyncState } from '@/core/catalog/ProductPriceAsyncState';
import { ProductService } from '@/core/catalog/ProductService';
import type { FitmentVehicle } from '@/core/navigation/routeParams';
import { getIsGarageEmpty } from '@/core/store/garage';
import { useValueObservable } from '@/core/streams/useValueObservable';
import { NotBuyableMessage } from '@/features/fulfillment/addToCart/NotBuyableMessage';
import { SimpleFulfillmentTray } from '@/features/fulfillment/addToCart/SimpleFulfillmentTray';
import { getProductAvailabilityParams } from '@/features/fulfillment/common/availabilityParams';
import { useReviewSummary } from '@/features/reviews/read/useReviewSummary';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale, shadow } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { ShareIcon, shareIconSize } from '@/ui/controls/ShareIcon';
import { useDelayedScreenFocus } from '@/ui/screen/useDelayedScreenFocus';
import { BookmarkIconComponent } from '../card/BookmarkIconComponent';
import { ProductFitment } from '../fitment/ProductFitment';
import type { ACESFitmentState } from '../fitment/useACESFitment';
import { ProductDetailsPricing } from '../media/ProductDetailsPricing';
import type { ProductPromotion } from '../pricing/useProductPrices';
import { DailyPromotionInfo } from '../promotions/DailyPromotionInfo';
import { AlternativeProductsPrompt } from '../sections/AlternativeProductsPrompt';
import { CheckFitmentHeader } from '../sections/CheckFitmentHeader';
import { ProductDetailsSections } from '../sections/ProductDetailsSections';
import { ProductSpecificMessages } from '../sections/ProductSpecificMessages';
import { SectionDivider } from '../sections/SectionDivider';
import { ProductMedia } from './ProductMedia';
import { ProductPurchase } from './ProductPurchase';
import { ProductSummary } from './ProductSummary';
import { InterchangeablePartsButton, ProductBuilders } from './RelatedOffers';
import { useBookmark } from './useBookmark';
import { useProductFulfillment } from './useProductFulfillment';
import { useProductRecommendations } from './useProductRecommendations';
import { useShareProduct } from './useShareProduct';

interface Props {
  product: ProductWithOldPrice;
  getPrice: (productId: string) => ProductPriceAsyncState;
  productPromotion?: ProductPromotion;
  /** Shows "Included" in place of the price. */
  isIncludedInBundlePrice?: boolean;
  showFitment?: boolean;
  fitmentVehicle?: FitmentVehicle;
  getACESFitment?: (product: ProductWithOldPrice) => ACESFitmentState;
  fitmentVehicleSpecLink?: string;
  allowFitmentManageGarage?: boolean;
  showFulfillment?: boolean;
  addToCartActive?: boolean;
  /** The product was opened from a recommendation. */
  isRecommendation?: boolean;
  hideProductRecommendations?: boolean;
  hideBundleAndRecommenderBanners?: boolean;
  onScroll?: ScrollViewProps['onScroll'];
}

/** Everything about a loaded product in one column: the body of the details screen and of the details tray. */
export function ProductDetails({
  product,
  getPrice,
  productPromotion,
  isIncludedInBundlePrice = false,
  showFitment = false,
  fitmentVehicle,
  getACESFitment,
  fitmentVehicleSpecLink,
  allowFitmentManageGarage,
  showFulfillment = true,
  addToCartActive = false,
  isRecommendation = false,
  hideProductRecommendations = false,
  hideBundleAndRecommenderBanners = false,
  onScroll,
}: Props) {
  const price = useMemo(() => getPrice(product.id), [getPrice, product.id]);
  const ACESFitment = useMemo(() => getACESFitment?.(product), [getACESFitment, product]);
  const fitment = ACESFitment?.item?.fitment;
  const isGarageEmpty = useSelector(getIsGarageEmpty);

  const notices = useValueObservable(ProductService.getProductSpecificMessagesSafe, [product.id], undefined);
  const buyable = notices?.buyable;
  const isForSale = buyable && showFulfillment;
  const { data: reviewSummary, loading: isLoadingReviewSummary } = useReviewSummary(product.id);
  const fulfillment = useProductFulfillment(product);
  const { recommendations, isLoadingRecommendations, trackAddToCart } = useProductRecommendations({
    productId: product.id,
    vehicleId: fitmentVehicle?.id,
    isRecommendation,
    isHidden: hideProductRecommendations,
  });
  const { isBookmarked, toggleBookmark, removeBookmark } = useBookmark(product, price);
  const share = useShareProduct(product);
  const showsLowerSections = useDeferredValue<boolean>(true, false);

  const [isTrayOpen, setIsTrayOpen] = useState(false);
  const openTray = useCallback(() => setIsTrayOpen(true), []);
  const { storeId, quantity, isProductAvailable } = fulfillment;
  const trayOption = useMemo(() => ({ mode: FulfillmentMode.StorePickup, storeId }), [storeId]);

  useDelayedScreenFocus({
    isReady: !!price.item && !fulfillment.isLoadingAvailability,
    operation: () => {
      if (!price.item) return;
      const facts = { item: product, fulfillmentStoreId: storeId, isProductAvailable, quantity, buyable };
      const availability = showFulfillment ? getProductAvailabilityParams(facts) : undefined;
      AnalyticsService.trackViewItem({ item: product, price: price.item.unitPrice, availability });
    },
  });

  return (
    <>
      <ScrollView
        role="region"
        accessibilityLabel="Product Details"
        testID="Product Details"
        // For the quantity field. Unlike an avoiding view, it needs no offset for a header or a tray above it.
        automaticallyAdjustKeyboardInsets
        keyboardShouldPersistTaps="handled"
        onScroll={onScroll}
        scrollEventThrottle={16}
      >
        {showFitment &&
          fitmentVehicle &&
          fitmentVehicleSpecLink &&
          fitment?.type === 'missing-attributes' && (
            <CheckFitmentHeader
              fitmentVehicle={fitmentVehicle}
              fitmentVehicleSpecLink={fitmentVehicleSpecLink}
              missingVehicleAttributes={fitment.missingVehicleAttributes}
            />
          )}
        <View style={styles.media}>
          <ProductMedia product={product} />
          <BookmarkIconComponent
            size={scale(24)}
            isBookmarked={isBookmarked}
            onPress={toggleBookmark}
            containerStyle={styles.bookmark}
          />
          <ShareIcon circleContainer blackIcon onPress={share} containerStyle={styles.share} />
        </View>
        <ProductSummary product={product} reviewSummary={reviewSummary} />
        <View style={styles.offer}>
          {showFitment && (
            <ProductFitment
              isGarageEmpty={isGarageEmpty}
              fitmentVehicle={fitmentVehicle}
              fitmentVehicleSpecLink={fitmentVehicleSpecLink}
              legacyFitmentStatus={product.fitmentStatus}
              fitmentDescriptions={product.fitmentApplicationDescriptions}
              isFitted={product.isFitted}
              ACESFitment={ACESFitment}
              allowManageGarage={allowFitmentManageGarage}
            />
          )}
          {isIncludedInBundlePrice ? (
            <ScaledText style={styles.included}>Included</ScaledText>
          ) : (
            <ProductDetailsPricing price={price} />
          )}
          {isForSale && (
            <DailyPromotionInfo product={product} price={price} productPromotion={productPromotion} />
          )}
          {/* Under the price: notices arrive late and in any number, and would push it off the screen. */}
          {notices && <ProductSpecificMessages buyable={buyable} messages={notices.messages} />}
          {isForSale && (
            <ProductPurchase
              product={product}
              price={price}
              fulfillment={fulfillment}
              addToCartActive={addToCartActive}
              openTray={openTray}
              onAdded={() => {
                trackAddToCart();
                removeBookmark();
              }}
            />
          )}
          {buyable === false && <NotBuyableMessage />}
        </View>
        {!hideBundleAndRecommenderBanners && <ProductBuilders product={product} />}
        <SectionDivider />
        {showFulfillment && <InterchangeablePartsButton partNumber={product.partNumber} />}
        {showsLowerSections && (
          <ProductDetailsSections
            product={product}
            recommendations={recommendations}
            isLoadingRecommendations={isLoadingRecommendations}
            hideExactFitProductRecommendations={hideProductRecommendations}
            showFitment={showFitment}
            fitmentVehicle={fitmentVehicle}
            allowFitmentManageGarage={allowFitmentManageGarage}
            reviewSummary={reviewSummary}
            isLoadingReviewSummary={isLoadingReviewSummary}
            ACESFitment={ACESFitment}
          />
        )}
      </ScrollView>
      {fitmentVehicle && (
        <AlternativeProductsPrompt fitmentVehicle={fitmentVehicle} ACESFitment={ACESFitment} />
      )}
      {showFulfillment && (
        <SimpleFulfillmentTray
          isVisible={isTrayOpen}
          hideTray={() => setIsTrayOpen(false)}
          item={product}
          quantity={quantity}
          fulfillmentOption={trayOption}
          onFulfillmentOptionChange={(option) => fulfillment.chooseStore(option.storeId)}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  media: { marginTop: scale(8) },
  share: { ...shadow, position: 'absolute', top: shareIconSize - scale(16), right: scale(15) },
  bookmark: { position: 'absolute', top: shareIconSize + scale(36), right: scale(15) },
  offer: { gap: scale(12), marginTop: scale(12), marginHorizontal: scale(16) },
  included: { ...typography.headline, textAlign: 'center' },
});
