import { useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import { tap } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { useUserProfile } from '@/core/api/useUserProfile';
import { getDefaultVehicle } from '@/core/store/garage';
import { getDefaultStoreId } from '@/core/store/stores';
import { toItsEnd } from '@/core/streams/toItsEnd';
import { useCleanup } from '@/core/streams/useCleanup';
import { CartService } from '@/core/thunks/CartService';
import { ToastService } from '@/core/toasts/ToastService';
import type { ItemToSave } from '@/features/fulfillment/addToCart/FulfillmentActions';
import { useStockNearStore } from '@/features/fulfillment/common/useStockNearStore';
import { ProductCard } from '@/features/product/card/ProductCard';
import { useItemListTracking } from '@/features/product/card/useItemListTracking';
import { useSavedForLater } from '@/features/product/common/useSavedForLater';
import { useProductPrices } from '@/features/product/pricing/useProductPrices';
import { useDailyUserPromotion } from '@/features/product/promotions/useDailyUserPromotion';
import { SavedForLaterLayout } from './SavedForLaterLayout';
import { useSavedItemRemoval } from './useSavedItemRemoval';
import { useSavedProducts } from './useSavedProducts';
import { useSavedProductTrays } from './useSavedProductTrays';

const trackedList = { listName: 'saved for later', listId: 'saved for later plp' };

/** Without it, a list that could not be loaded would pass for an empty one. */
const showFailure = { onError: ToastService.showErrorToast };

const track = (action: string, productId: string) =>
  AnalyticsService.trackGAEvent({ category: EventCategory.SaveForLater, action, label: productId });

/** The whole saved-for-later list. A product leaves it by its bookmark, or by being added to the cart. */
export function SavedForLaterScreen() {
  const profile = useUserProfile();
  const vehicle = useSelector(getDefaultVehicle);
  const defaultStoreId = useSelector(getDefaultStoreId) ?? undefined;
  const [chosenStoreId, setChosenStoreId] = useState(defaultStoreId);
  const storeId = chosenStoreId ?? defaultStoreId;

  const {
    savedForLaterItems: items,
    isLoadingSavedForLaterItems,
    error,
  } = useSavedForLater(profile, showFailure);
  const { productIds, products, shownProducts, isLoading, productsError } = useSavedProducts(
    items,
    isLoadingSavedForLaterItems,
    vehicle,
  );
  const {
    store,
    nearbyStores,
    isProductAvailable,
    isLoading: isLoadingStock,
  } = useStockNearStore(productIds, storeId);
  const {
    getPrice,
    productPromotion,
    loading: isLoadingPrices,
  } = useProductPrices(products, { withDailyPromotion: true });
  const { data: dailyPromotion } = useDailyUserPromotion();
  const { openers, trays } = useSavedProductTrays({
    storeId,
    onStoreChange: setChosenStoreId,
    vehicle,
    getPrice,
    dailyPromotion,
    productPromotion,
  });
  const trackSelectItem = useItemListTracking(
    shownProducts,
    trackedList,
    {
      getPrice,
      fulfillmentStore: store,
      getProductAvailability: (product, id, quantity) => ({
        isAvailable: !!id && isProductAvailable(product, id, quantity),
      }),
    },
    isLoading || isLoadingPrices || isLoadingStock,
  );

  const cleanup = useCleanup();
  const removeEntry = useSavedItemRemoval();
  const findEntry = (id: string) => items.find(({ productId }) => productId === id);
  const added = useRef(new Set<ItemToSave>());
  const removeAfterAdding = (item: ItemToSave) => {
    const { product } = item;
    const entry = added.current.delete(item) && findEntry(product.id);
    if (!entry || !profile) return;
    track('add to cart', product.id);
    removeEntry(entry.savedForLaterItemId);
  };
  const addToCart = (item: ItemToSave) => {
    const addition$ = CartService.addItemToCart({
      addToCartParams: { ...item, refreshPartialItems: true },
      trackingInformation: {
        ...trackedList,
        page: 'saved_for_later_page',
        productIndexInList: shownProducts.findIndex(({ id }) => id === item.product.id),
      },
    });
    const keepUntilAnswered = () => {
      added.current.add(item);
      // At once if the screen has closed. Until then the card may have to ask about its store.
      cleanup.add(() => removeAfterAdding(item));
    };
    return toItsEnd(addition$.pipe(tap(keepUntilAnswered)));
  };
  const removeByBookmark = (productId: string) => {
    track('remove from wishlist', productId);
    const entry = findEntry(productId);
    if (entry && profile?.userId) removeEntry(entry.savedForLaterItemId);
  };

  return (
    <SavedForLaterLayout
      savedCount={items.length}
      isLoading={isLoading}
      error={productsError ?? error}
      products={shownProducts}
      trays={trays}
      renderProduct={(product) => (
        <ProductCard
          {...openers}
          product={product}
          getPrice={getPrice}
          productPromotion={productPromotion}
          promoTitle={dailyPromotion?.promoTitle}
          promoCode={dailyPromotion?.promoCode}
          maxPriceFontScaleFactor={1.3}
          buttonLabel="Add to Cart"
          additionalNearStoreInstockLabel="Cart"
          fulfillmentStore={store}
          availableInStore={!!store && isProductAvailable(product, store.id, 1)}
          nearestStoreWithAvailability={nearbyStores.find(({ id }) => isProductAvailable(product, id, 1))}
          isLoadingAvailability={isLoadingStock}
          showFitment
          fitmentVehicle={vehicle}
          trackSelectItem={trackSelectItem}
          saveItem={addToCart}
          onItemSaved={removeAfterAdding}
          onBookmarkIconPress={removeByBookmark}
        />
      )}
    />
  );
}
