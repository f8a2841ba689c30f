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
 * Reports user activity to the analytics services. The operations are fire and forget: they return nothing,
 * and their errors never reach the caller.
 *
 *     AnalyticsService.trackGAEvent({ category: EventCategory.Home, action: 'garage', label: 'add vehicle' });
 */
export const AnalyticsService = {
  setIsFirebaseDataCollectionEnabled,
  /** Identifies the user in all later Firebase events. Unlike the others, it passes errors to the caller. */
  setFirebaseCommonData,
  ...loggingFailures({
    /** Adds the user's store to all later Firebase events. */
    setFirebaseDefaultParams,

    /** A generic event, for anything without its own operation. The title defaults to the open screen. */
    trackGAEvent,
    /** A custom-named event, sent to Firebase only. */
    trackCustomEvent,
    trackSelectContent,
    /** The detail is the app chosen in the share sheet; only iOS reports it. */
    trackShare,
    /** The app was opened, by a link or without one. */
    trackAppLaunch,
    /** A screen was opened. Screens that report themselves do it through `useComplexViewTracking`. */
    trackView,

    trackLogin,
    trackRegistrationCompletion,
    /** The user joined Velmora or linked their membership. */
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

    /** `CartService` calls this for every product added through it. */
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

/** An event that can't be built, say for a product without an id, must not interrupt the user. */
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
