import type { ReactElement, ReactNode } from 'react';
import type { Observable } from 'rxjs';
import type { RefinementPreferences, SearchResultExtraData } from '@/core/catalog/searchPreferences';
import type { RouteParams } from '@/core/navigation/routeParams';
import type { ItemToSave } from '@/features/fulfillment/addToCart/FulfillmentActions';
import type { ProductCardProps } from '@/features/product/card/ProductCard';
import type { TrackingListParams } from '@/features/product/card/useItemListTracking';
import type { CollectionItem } from '../results/CollectionItem';
import type { PaginationOptions } from './useProductsPagination';

/** Turns a list into a step that collects products, such as that of a bundle builder. */
interface CollectionProps {
  /** Saves in place of the cart. It must take effect when called: a change of store doesn't subscribe to it. */
  saveToCollection?: (item: ItemToSave) => Observable<unknown>;
  itemsInCollection?: readonly CollectionItem[];
}

type CardProps = Pick<
  ProductCardProps,
  | 'additionalNearStoreInstockLabel'
  | 'customProductActionRequiresFulfillment'
  | 'defaultQuantity'
  | 'getProductStyles'
  | 'onItemSaved'
  | 'showPriceEachLabel'
  | 'showViewInCart'
> & {
  saveItemLabel?: string;
  savedItemLabel?: string;
  renderCustomProductAction?: ProductCardProps['renderCustomAction'];
  productCardStyle?: ProductCardProps['style'];
};

type ScreenProps = {
  /** Replaces the search header. The strip with the results bar and the pills is false while the first page loads. */
  renderCustomHeader?: (strip: ReactElement | false) => ReactNode;
  /** Replaces what scrolls above the first card. */
  flatListHeader?: ReactElement;
  footer?: ReactNode;
  /** Allows the cards of project builders above the products. True when omitted. */
  showFakeProductCard?: boolean;
  showNoResultsSuggestions?: boolean;
  /** Loads prices with the shopper's daily promotion. */
  showPromotion?: boolean;
  /** Stays on the list when a part number has exactly one product. */
  preventPartNumberSearchRedirect?: boolean;
  /** Opens a product in a tray instead of its own screen. */
  useProductDetailsTray?: boolean;
  /** Takes the result of the refinement screen, which then doesn't navigate. */
  onRefinementFinish?: (preferences: RefinementPreferences) => void;
  skipNonSelectableFiltersCleanup?: boolean;
  /** Also called with undefined, when a new first page starts. */
  onSearchResultExtraDataChange?: (extraData: SearchResultExtraData | undefined) => void;
  trackingListParams?: TrackingListParams;
};

export type ProductListContainerProps = RouteParams['Products'] &
  ScreenProps &
  PaginationOptions &
  CollectionProps &
  CardProps;
