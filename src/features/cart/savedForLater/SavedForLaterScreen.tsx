import { useSelector } from 'react-redux';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { useUserProfile } from '@/core/api/useUserProfile';
import { getDefaultVehicle } from '@/core/store/garage';
import { CartService } from '@/core/thunks/CartService';
import { ToastService } from '@/core/toasts/ToastService';
import type { ItemToSave } from '@/features/fulfillment/addToCart/FulfillmentActions';
import { useStockNearStore } from '@/features/fulfillment/common/useStockNearStore';
import { ProductCard } from '@/features/product/card/ProductCard';
import { useItemListTracking } from '@/features/product/card/useItemListTracking';
import { useSavedForLater } from '@/features/product/common/useSavedForLater';
import { useProductPrices } from '@/features/product/pricing/useProductPrices';
import { useDailyUserPromotion } from '@/features/product/promotions/useDailyUserPromotion';
import { useChosenStore } from '@/features/stores/info/useChosenStore';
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
  const [chosen, chooseStore] = useChosenStore();

  const { savedForLaterItems: items, isLoadingSavedForLaterItems } = useSavedForLater(profile, showFailure);
  const { productIds, products, shownProducts, isLoading } = useSavedProducts(
    items,
    isLoadingSavedForLaterItems,
    vehicle,
  );
  const {
    store,
    nearbyStores,
    isProductAvailable,
    isLoading: isLoadingStock,
  } = useStockNearStore(productIds, chosen);
  const {
    getPrice,
    productPromotion,
    loading: isLoadingPrices,
  } = useProductPrices(products, { withDailyPromotion: true });
  const { data: dailyPromotion } = useDailyUserPromotion();
  const { openers, trays } = useSavedProductTrays({
    storeId: chosen.storeId,
    onStoreChange: chooseStore,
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

  const removeEntry = useSavedItemRemoval();
  const findEntry = (id: string) => items.find(({ productId }) => productId === id);
  const addToCart = (item: ItemToSave) =>
    CartService.addItemToCart({
      addToCartParams: { ...item, refreshPartialItems: true },
      trackingInformation: {
        ...trackedList,
        page: 'saved_for_later_page',
        productIndexInList: shownProducts.findIndex(({ id }) => id === item.product.id),
      },
    });
  const removeAfterAdding = ({ product }: ItemToSave) => {
    const entry = findEntry(product.id);
    if (!entry || !profile) return;
    track('add to cart', product.id);
    removeEntry(entry.savedForLaterItemId);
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
