import { logger } from '../api/logger';
import { trackAddToCart, trackAddToWishList, trackRemoveFromCart } from './cartEvents';
import { trackBeginCheckout, trackPaymentInfo, trackShippingInfo, trackViewCart } from './checkoutEvents';
import { setIsFirebaseDataCollectionEnabled } from './eventLog';
import {
  trackSelectItem,
  trackSelectPromotion,
  trackViewItem,
  trackViewItemList,
  trackViewPromotion,
} from './productEvents';
import { trackPurchase, trackPurchasedItemsWithPromos } from './trackPurchase';
import { trackView } from './trackView';
import {
  setFirebaseCommonData,
  setFirebaseDefaultParams,
  trackAddVehicle,
  trackAppLaunch,
  trackCustomEvent,
  trackGAEvent,
  trackLogin,
  trackRegistrationCompletion,
  trackSearch,
  trackSelectContent,
  trackShare,
  trackStoreSearch,
  trackUpdateVehicle,
  trackVelmoraSignUp,
} from './userEvents';

/**
 * Tells the analytics services what the user does. Call the operation and go on: it gives nothing back, and nothing that
 * goes wrong in it reaches the screen.
 *
 *     AnalyticsService.trackGAEvent({ category: EventCategory.Home, action: 'garage', label: 'add vehicle' });
 */
export const AnalyticsService = {
  setIsFirebaseDataCollectionEnabled,
  /** Names the user in all that Firebase gets from now on. A failure does reach the caller. */
  setFirebaseCommonData,
  ...loggingFailures({
    /** Names the user's store in all that Firebase gets from now on. */
    setFirebaseDefaultParams,

    /** For all that no other operation stands for. Its screen is the open one, unless another title is given. */
    trackGAEvent,
    /** An event with a name of its own, for Firebase alone. */
    trackCustomEvent,
    trackSelectContent,
    /** The detail is what the share sheet says of the app chosen; only iOS tells it. */
    trackShare,
    /** The app was opened, by a link or without one. */
    trackAppLaunch,
    /** A screen was opened. Screens that report themselves do it through `useComplexViewTracking`. */
    trackView,

    trackLogin,
    trackRegistrationCompletion,
    /** The user has joined Velmora, or linked his membership. */
    trackVelmoraSignUp,
    trackAddVehicle,
    trackUpdateVehicle,

    trackSearch,
    trackStoreSearch,
    /** A product was chosen from a list. */
    trackSelectItem,
    /** A product's details were shown. */
    trackViewItem,
    /** A list of products was shown. */
    trackViewItemList,
    trackSelectPromotion,
    trackViewPromotion,

    /** `CartService` calls it for whoever adds through it. */
    trackAddToCart,
    trackRemoveFromCart,
    /** An item was saved for later. */
    trackAddToWishList,
    trackViewCart,
    trackBeginCheckout,
    trackPaymentInfo,
    trackShippingInfo,
    trackPurchase,
    trackPurchasedItemsWithPromos,
  }),
};

/** An event that can't be built, say of a product that lacks its name, must not stop what the user is doing. */
function loggingFailures<Operations extends Record<string, (...values: never[]) => void>>(
  operations: Operations,
): Operations {
  const guarded = Object.entries(operations).map(([name, operation]) => [
    name,
    (...values: never[]) => {
      try {
        operation(...values);
      } catch (error) {
        logger.error(`AnalyticsService: ${name} failed`, error);
      }
    },
  ]);
  return Object.fromEntries(guarded);
}
