import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { tap } from 'rxjs';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import type { ProductPriceAsyncState } from '@/core/catalog/ProductPriceAsyncState';
import { getPartialOrderItems } from '@/core/store/cart';
import { toItsEnd } from '@/core/streams/toItsEnd';
import { CartService } from '@/core/thunks/CartService';
import { FulfillmentActions, type ItemToSave } from '@/features/fulfillment/addToCart/FulfillmentActions';
import { ProductDefaultFulfillment } from '@/features/fulfillment/addToCart/ProductDefaultFulfillment';
import { scale } from '@/ui/base/scale';
import type { ProductFulfillment } from './useProductFulfillment';

interface Props {
  product: ProductWithOldPrice;
  price: ProductPriceAsyncState;
  fulfillment: ProductFulfillment;
  addToCartActive: boolean;
  openTray: () => void;
  /** Called once the cart has accepted the product, also after the screen has closed. */
  onAdded: () => void;
}

/** The choice between pickup and shipping, the quantity, and "Add to Cart". */
export function ProductPurchase({ product, price, fulfillment, addToCartActive, openTray, onAdded }: Props) {
  const cartItems = useSelector(getPartialOrderItems);
  const itemsInCart = useMemo(
    () => cartItems.filter((item) => item.productId === product.id),
    [cartItems, product.id],
  );
  const isInCart = itemsInCart.length > 0;

  const changeQuantity = (quantity: number) => {
    AnalyticsService.trackGAEvent({
      category: EventCategory.ProductDetail,
      action: 'change quantity',
      label: String(quantity),
    });
    fulfillment.setQuantity(quantity);
  };
  const saveItem = (item: ItemToSave) =>
    toItsEnd(
      CartService.addItemToCart({
        addToCartParams: { ...item, refreshPartialItems: true },
        trackingInformation: { page: 'product_details_page', productIndexInList: 0 },
      }).pipe(tap(onAdded)),
    );

  return (
    <View style={styles.column}>
      <ProductDefaultFulfillment
        product={product}
        selectedFulfillmentOption={fulfillment.fulfillmentOption}
        setSelectedFulfillmentMethod={fulfillment.setFulfillmentOptionUsingDefaultMethod}
        openTray={openTray}
        disableFulfillmentChange={isInCart}
        fulfillmentStore={fulfillment.store}
        availableInStore={fulfillment.availableInStore}
        isLoadingAvailability={fulfillment.isLoadingAvailability}
        nearestStoreWithAvailability={fulfillment.nearestStoreWithAvailability}
        itemsInCartForProduct={itemsInCart}
      />
      {addToCartActive && (product.shippable || product.storePickable) && (
        <FulfillmentActions
          product={product}
          price={price}
          isLoadingAvailability={fulfillment.isLoadingAvailability}
          fulfillmentOption={fulfillment.fulfillmentOption}
          fulfillmentStorePhone={fulfillment.store?.phone}
          quantity={fulfillment.quantity}
          onQuantityChange={changeQuantity}
          openTray={openTray}
          saveItem={saveItem}
          showViewInCart={isInCart}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ column: { gap: scale(12) } });
