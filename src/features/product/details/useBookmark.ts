import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import type { SavedForLaterItem } from '@client/contract/commerce/savedForLater';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { logger } from '@/core/api/logger';
import { useUserProfile } from '@/core/api/useUserProfile';
import type { ProductPriceAsyncState } from '@/core/catalog/ProductPriceAsyncState';
import { Routes } from '@/core/navigation/Routes';
import { readStore } from '@/core/store/readStore';
import { getSavedForLaterItems } from '@/core/store/savedForLater';
import { useActions } from '@/core/store/useActions';
import { useTask } from '@/core/streams/useTask';
import { addToSavedForLater, removeFromSavedForLater } from '@/core/thunks/savedForLaterActions';
import { UserService } from '@/core/thunks/UserService';
import { ToastService } from '@/core/toasts/ToastService';
import { trackOnScreens } from '@/features/fulfillment/common/trackOnScreens';
import { useNavigateAway } from '@/ui/modals/navigateAway';
import { reportFailedSaveForLater } from '../common/reportFailedSaveForLater';
import { useSavedForLater } from '../common/useSavedForLater';

const actions = { addToSavedForLater, removeFromSavedForLater };

/** The bookmark of a product: its entry in the saved-for-later list. Guests are asked to sign in. */
export function useBookmark(product: ProductWithOldPrice, price: ProductPriceAsyncState) {
  const navigateAway = useNavigateAway();
  const store = useActions(actions);
  const [run] = useTask();
  const userProfile = useUserProfile();
  const { savedForLaterItems } = useSavedForLater(userProfile);
  const productId = product.id;
  const isBookmarked = findItemId(savedForLaterItems, productId) !== undefined;

  const removeBookmark = () => {
    // From the store, not the render, for what happens after a request.
    const itemId = findItemId(readStore(getSavedForLaterItems) ?? [], productId);
    if (itemId === undefined) return;
    const remove = () => {
      trackOnDetailsScreen('remove from wishlist', productId);
      return store.removeFromSavedForLater(itemId);
    };
    run(remove, { error: reportFailedRemoval });
  };

  const add = () => {
    trackOnDetailsScreen('add to wishlist', productId);
    const added$ = store.addToSavedForLater({ productId, quantity: 1 });
    AnalyticsService.trackAddToWishList(product, price);
    return added$;
  };

  const toggleBookmark = () => {
    if (!UserService.isRegistered(userProfile)) navigateAway(Routes.Login());
    else if (isBookmarked) removeBookmark();
    else run(add, { error: reportFailedSaveForLater });
  };

  return { isBookmarked, toggleBookmark, removeBookmark };
}

const findItemId = (items: SavedForLaterItem[], productId: string) =>
  items.find((item) => item.productId === productId)?.savedForLaterItemId;

/** The details also appear in a tray over other screens, which don't report these events. */
const trackOnDetailsScreen = (action: string, productId: string) =>
  trackOnScreens([EventCategory.ProductDetail], action, productId);

function reportFailedRemoval(error: Error) {
  logger.error('Error removing the item from the SavedForLater list', error);
  ToastService.showErrorToast('There was a problem removing the item from the SavedForLater list.');
}
