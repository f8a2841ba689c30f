import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import type { Fulfillment } from '@client/contract/commerce/fulfillment';
import type { Store } from '@client/contract/vehicles/store';
import type { ReactNode, RefObject } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import type { Observable } from 'rxjs';
import type { ProductPriceAsyncState } from '@/core/catalog/ProductPriceAsyncState';
import type { FitmentVehicle } from '@/core/navigation/routeParams';
import type { ItemToSave } from '@/features/fulfillment/addToCart/FulfillmentActions';
import type { FulfillmentOption } from '@/features/fulfillment/common/FulfillmentOption';
import type { ACESFitmentState } from '../fitment/useACESFitment';
import type { ProductPromotion } from '../pricing/useProductPrices';

type Product = ProductWithOldPrice;

/** What a card calls when something happens. */
export interface ProductCardHandlers {
  /** Called on every press of the name or picture, before the details open. */
  trackSelectItem: (product: Product) => void;
  /** Replaces opening the details screen. */
  openProductDetails?: (product: Product) => void;
  /** Opens the screen's fulfillment tray. */
  openTray?: (product: Product, quantity: number) => void;
  /** Called when the plain button is pressed; see `saveItemDisabled`. */
  onSelect?: (product: Product, quantity: number) => void;
  /**
   * Saves the item to the cart or a bundle; the add button subscribes to the result. When a saved item's fulfillment
   * changes, the card calls it without subscribing, so adding to the cart must be lazy and updating a bundle must not.
   */
  saveItem?: (item: ItemToSave) => Observable<unknown>;
  /** A recycled card may show another product by then: use the item passed in. */
  onItemSaved?: (item: ItemToSave) => void;
  showPromoDetailsModal?: (product: Product) => void;
  /** Adds a bookmark button. */
  onBookmarkIconPress?: (productId: string) => void;
}

interface ProductCardOptions {
  product: Product;
  /** 1 by default. */
  defaultQuantity?: number;
  /** Shown after the fitment. */
  recommendationReason?: ReactNode;
  /** Leaves out rating, warranty, badges, fitment and price. */
  isFreeGift?: boolean;

  showFitment?: boolean;
  fitmentVehicle?: FitmentVehicle;
  fitmentVehicleSpecLink?: string;
  /** True by default. */
  allowFitmentManageGarage?: boolean;

  /** Shows "Included" instead of the price. */
  isIncludedInBundlePrice?: boolean;
  showPriceEachLabel?: boolean;
  maxPriceFontScaleFactor?: number;
  productPromotion?: ProductPromotion;
  promoTitle?: string;
  promoCode?: string;

  /** The shopper's store, to which `availableInStore` and `maxAvailability` refer. */
  fulfillmentStore?: Store;
  availableInStore?: boolean;
  maxAvailability?: number;
  nearestStoreWithAvailability?: Store;
  isLoadingAvailability?: boolean;
  isLoadingStore?: boolean;
  /** What the product already has in a cart line or bundle. Its mode is the initial choice. */
  previouslySelectedFulfillment?: Fulfillment;
  hideFulfillment?: boolean;
  /** Completes "Add to ... at" before a nearby store's address; "Cart" by default. */
  additionalNearStoreInstockLabel?: string;

  /** The product is in the cart or bundle already. */
  itemSaved?: boolean;
  /** With `itemSaved`, leads to the cart and locks the fulfillment. True by default. */
  showViewInCart?: boolean;
  /** Replaces the add button with a plain one that calls `onSelect`, and locks the fulfillment. */
  saveItemDisabled?: boolean;
  buttonLabel?: string;
  /** The plain button's label while `itemSaved`. */
  savedItemButtonLabel?: string;
  buttonStyle?: StyleProp<ViewStyle>;
  buttonTextStyle?: StyleProp<TextStyle>;
  renderCustomAction?: (item: {
    product: Product;
    price: ProductPriceAsyncState;
    quantity: number;
    fulfillmentOption: FulfillmentOption;
    maxAvailability?: number;
  }) => ReactNode;
  /** Shows the usual button instead of the custom action while there is no way to get the product. */
  customProductActionRequiresFulfillment?: boolean;
  hideActions?: boolean;
}

export interface ProductCardProps extends ProductCardOptions, ProductCardHandlers {
  getPrice: (productId: string) => ProductPriceAsyncState;
  getACESFitment?: (product: Product) => ACESFitmentState;
  /** Shown above the content. */
  header?: ReactNode;
  style?: StyleProp<ViewStyle>;
  /** Lets a screen mark some cards, such as the selected ones. */
  getProductStyles?: (product: Product) => StyleProp<ViewStyle>;
}

/** What the card's content gets: this product's own values in place of the screen's lookups. */
export interface ProductCardContentProps extends ProductCardOptions {
  price: ProductPriceAsyncState;
  ACESFitment?: ACESFitmentState;
  /** In a ref, so that new ones render nothing. */
  handlers: RefObject<ProductCardHandlers>;
  hasBookmark: boolean;
  opensOwnDetails: boolean;
}
