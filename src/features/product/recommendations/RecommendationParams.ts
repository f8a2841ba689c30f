import type { RecommendationRequest } from '@client/contract/catalog/recommendation';
import type { SearchPreferences } from '@/core/catalog/searchPreferences';

/** The values of the build setting `CERTONA_APP_MODE`. */
export enum RecommendationMode {
  PRODUCTION = 'production',
  TEST = 'test',
}

/** The page codes by which the recommendation engine knows the app's screens. */
export enum RecommendationScreen {
  PDP = 'APPPRODUCT',
  EMPTY_CART = 'APPEMPTYCART',
  CART = 'APPCART',
  HOME = 'APPHOME',
  CATEGORIES = 'APPCATEGORY',
  PLP = 'APPSEARCH',
  PLP_NO_RESULTS = 'APPNOSEARCH',
  ORDER_CONFIRMATION_SUCCESS = 'APPPURCHASE',
  SEARCH = 'APPSEARCHQUERY',
}

export enum RecommendationEvent {
  ADD_TO_CART = 'addtocart_op',
  CHECKOUT = 'purchase',
  PRODUCT = 'product',
  CART = 'viewcart',
}

export interface RecommendationParams
  extends Pick<
    Partial<RecommendationRequest>,
    | 'spots'
    | 'vehicleId'
    | 'productIds'
    | 'quantities'
    | 'prices'
    | 'grandTotal'
    | 'transactionId'
    | 'excludedItemIds'
  > {
  screen: RecommendationScreen;
  event?: RecommendationEvent;
  /** The shopper reached the product through a recommendation. */
  isRecommendation?: boolean;
  /** The event happened on the page itself, as adding to the cart does. */
  isOnPageEvent?: boolean;
  searchPreferences?: SearchPreferences;
}
