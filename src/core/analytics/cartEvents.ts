import type { AddCartItemParams } from '@client/contract/commerce/cart';
import { tealium } from '@/platform/vendors/tealium';
import { wunderkind } from '@/platform/vendors/wunderkind';
import type { ProductPriceAsyncState } from '../catalog/ProductPriceAsyncState';
import { NavigationInspectorService } from '../navigation/NavigationInspectorService';
import { isOrderItem } from '../orders/cartLines';
import { withCommonData } from './commonData';
import { logEvent, sendToFirebase, sendToFirebaseAlone } from './eventLog';
import {
  type CategoryPathsNames,
  describeProduct,
  getLocationLabel,
  type TrackedOrderItem,
  transformOrderItemsForTracking,
} from './firebaseItems';
import { KochavaService } from './KochavaService';
import type { TrackedProduct } from './productEvents';
import { roundToCents } from './roundToCents';
import { EnhancedEcommerceAction, TrackingEventName } from './trackingNames';

/** The analytics services expect a list with one value or none. */
const listOf = <Value>(value: Value | undefined): Value[] => (value === undefined ? [] : [value]);

interface AddToCartInformation {
  /** False when several products are added at once. */
  shouldTrackPrice: boolean;
  /** Where the user saw the product, such as "product_list_page". */
  page: string;
  productIndexInList?: number;
  listName?: string;
  listId?: string;
}

export function trackAddToCart(
  { productId, quantity, fulfillment }: AddCartItemParams,
  product: TrackedProduct,
  { item: currentPrice }: ProductPriceAsyncState,
  { shouldTrackPrice, page, productIndexInList, listName, listId }: AddToCartInformation,
): void {
  const { productName, manufacturerName, category, categoryPathsNames, factoryDirectOrder } = product;
  const salePrice = currentPrice ? currentPrice.unitPrice : product.salePrice;
  const listPrice = currentPrice ? currentPrice.regularRetail : product.regularPrice;
  const coreCharge = (currentPrice ? currentPrice.corePrice : product.coreCharge) || undefined;
  const priceListOf = (price: number | undefined) => listOf(shouldTrackPrice ? price : undefined);
  const screen_title = NavigationInspectorService.getCurrentRouteName();

  withCommonData((common) => {
    const data = {
      ...common,
      event_name: 'app_cart_add',
      screen_title,
      enh_action: EnhancedEcommerceAction.ADD,
      product_brand: [manufacturerName],
      product_category: listOf(category),
      product_id: [productId],
      product_name: [productName],
      product_quantity_no: [quantity],
      product_price: priceListOf(salePrice),
      product_unit_price: priceListOf(salePrice),
      product_list_price: priceListOf(listPrice),
      product_core_charges: priceListOf(coreCharge),
      product_list: page,
      product_list_index: productIndexInList === undefined ? undefined : [productIndexInList],
      delivery_method: fulfillment.mode,
    };
    KochavaService.sendEvent(TrackingEventName.ADD_TO_CART, data);
    sendToFirebase('add_to_cart', {
      currency: 'USD',
      value: roundToCents(quantity * (salePrice ?? 0)),
      items: [
        {
          ...describeProduct({
            id: productId,
            name: productName,
            brand: manufacturerName,
            category,
            categoryPathsNames,
          }),
          location_id: getLocationLabel({ factoryDirectOrder, fulfillment }),
          price: salePrice ?? 0,
          quantity,
          item_list_name: listName?.toLowerCase(),
          item_list_id: listId?.toLowerCase(),
        },
      ],
    });
    wunderkind.trackAddToCartEvent(productId);
    tealium.trackEvent(TrackingEventName.ADD_TO_CART, data);
    logEvent('add_to_cart', { productId, productName, productPrice: salePrice, quantity });
  });
}

export function trackRemoveFromCart(
  orderItem: TrackedOrderItem,
  categoryPathsNames: CategoryPathsNames | undefined,
  isCartEmpty: boolean,
): void {
  const { productId, productName, manufacturerName, category, quantity, salePrice, coreCharge } = orderItem;
  const screen_title = NavigationInspectorService.getCurrentRouteName();

  withCommonData((common) => {
    const data = {
      ...common,
      event_name: 'app_cart_remove',
      screen_title,
      enh_action: EnhancedEcommerceAction.REMOVE,
      product_brand: [manufacturerName],
      product_category: listOf(category),
      product_id: [productId],
      product_name: [productName],
      product_price: [salePrice],
      product_quantity_no: [quantity],
      product_core_charges: [coreCharge],
      delivery_method: orderItem.fulfillment.mode,
    };
    sendToFirebase('remove_from_cart', {
      currency: 'USD',
      value: roundToCents(quantity * salePrice),
      items: transformOrderItemsForTracking([orderItem], { [productId]: categoryPathsNames }),
    });
    if (isCartEmpty) wunderkind.trackEmptyCartEvent();
    tealium.trackEvent(TrackingEventName.REMOVE_FROM_CART, data);
    logEvent('app_cart_remove', { productId, productName, productPrice: salePrice, quantity });
    KochavaService.sendEvent(TrackingEventName.REMOVE_FROM_CART, data);
  });
}

export function trackAddToWishList(
  item: TrackedOrderItem | TrackedProduct,
  price: ProductPriceAsyncState,
  categoryPathsNames?: CategoryPathsNames,
): void {
  const { productName, manufacturerName, category } = item;
  const [productId, paths] = isOrderItem(item)
    ? [item.productId, categoryPathsNames]
    : [item.id, item.categoryPathsNames];
  const productPrice = price.item?.unitPrice;
  const description = { id: productId, name: productName, brand: manufacturerName, category };
  sendToFirebaseAlone(
    'add_to_wishlist',
    {
      currency: 'USD',
      value: productPrice,
      items: [{ ...describeProduct({ ...description, categoryPathsNames: paths }), price: productPrice }],
    },
    { productId, productName, productPrice },
  );
}
