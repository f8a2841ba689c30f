import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';

/** The events of Tealium and Kochava. */
export enum TrackingEventName {
  PURCHASE = 'Purchase',
  ADD_TO_CART = 'Add to Cart',
  REMOVE_FROM_CART = 'Remove from Cart',
  ADD_VEHICLE = 'Add Vehicle',
  UPDATE_VEHICLE = 'Update Vehicle',
  REGISTRATION_COMPLETE = 'Registration Complete',
  VELMORA_SIGN_UP = 'Velmora Sign Up',
  PURCHASED_ITEMS_WITH_PROMOS = 'Purchased Items with Promos',
  APP_LAUNCH = 'App_Launch',
  GA_EVENT = 'GA Event',
  STORE_FINDER_SEARCH = 'Store Finder Search',
}

/** The values of an event's `enh_action`. */
export enum EnhancedEcommerceAction {
  ADD = 'add',
  PURCHASE = 'purchase',
  REMOVE = 'remove',
  DETAIL = 'detail',
  LIST = 'list',
  SEARCH = 'search',
  REGISTER = 'register',
}

/** Firebase's labels for the fulfillment methods. */
export const fulfillmentLocationLabels = {
  [FulfillmentMode.StorePickup]: 'in store pickup',
  [FulfillmentMode.HomeShipping]: 'home delivery',
  FDO: 'factory direct shipping',
  [FulfillmentMode.SameDayDelivery]: 'same day delivery',
};
