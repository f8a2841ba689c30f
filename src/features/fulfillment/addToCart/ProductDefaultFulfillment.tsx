import type { Product } from '@client/contract/catalog/product';
import type { PartialOrderItem } from '@client/contract/commerce/cart';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { memo } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { EventCategory } from '@/core/analytics/EventCategory';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { ScaledText } from '@/ui/base/ScaledText';
import { typography } from '@/ui/base/typography';
import { isShipToHome } from '../common/cartItemUtils';
import { DefaultFulfillmentMethod, type FulfillmentOption } from '../common/FulfillmentOption';
import { trackOnScreens } from '../common/trackOnScreens';
import type { BoxState } from './FulfillmentBox';
import { getSameDayLine, type SameDayFacts } from './getSameDayLine';
import { ProductDefaultFulfillmentSkeleton } from './ProductDefaultFulfillmentSkeleton';
import { SameDayBox } from './SameDayBox';
import { ShippingBox } from './ShippingBox';
import { useFDOShippingPolicy } from './useFDOShippingPolicy';

interface Props extends Omit<SameDayFacts, 'storePickable' | 'destination'> {
  product: Pick<Product, 'shippable' | 'storePickable' | 'factoryDirectOrder'>;
  selectedFulfillmentOption?: FulfillmentOption;
  setSelectedFulfillmentMethod: (method: DefaultFulfillmentMethod) => void;
  /** Opens the tray in which the shopper picks a store. */
  openTray: () => void;
  isLoadingAvailability?: boolean;
  disableOptions?: boolean;
  /** The product is in the cart: the boxes are locked and show what the cart holds. */
  disableFulfillmentChange?: boolean;
  itemsInCartForProduct?: readonly PartialOrderItem[];
  /** Completes "Add to ... at" before a nearby store's address. */
  additionalNearStoreInstockLabel?: string;
  style?: StyleProp<ViewStyle>;
}

const trackedScreens = [EventCategory.ProductList, EventCategory.ProductDetail];

/** The choice between pickup and shipping under a product's price. The screen loads the stock and keeps the choice. */
export const ProductDefaultFulfillment = memo(function ProductDefaultFulfillment({
  product: { shippable, storePickable, factoryDirectOrder },
  selectedFulfillmentOption,
  setSelectedFulfillmentMethod,
  openTray,
  isLoadingAvailability = false,
  disableOptions = false,
  disableFulfillmentChange: isInCart = false,
  itemsInCartForProduct = [],
  additionalNearStoreInstockLabel: destination = 'Cart',
  style,
  ...stock
}: Props) {
  // Read here, so that the shipping box is ready when the skeleton goes.
  const policy = useFDOShippingPolicy();
  const heldStore = isInCart ? getHeldStore(itemsInCartForProduct) : undefined;
  const isHeldElsewhere = !!heldStore && heldStore.address !== stock.fulfillmentStore?.address;
  const line = getSameDayLine({
    ...(isHeldElsewhere ? { fulfillmentStore: heldStore } : stock),
    storePickable,
    destination,
  });

  const select = (method: DefaultFulfillmentMethod) => {
    trackOnScreens(trackedScreens, 'select delivery method', method);
    setSelectedFulfillmentMethod(method);
    const hasStore = stock.availableInStore || line.stock === 'nearby';
    if (method === DefaultFulfillmentMethod.SameDay && !hasStore) openTray();
  };
  // Stable, so that a recycled card renders only the box that differs for its new product.
  const selectSameDay = useStableCallback(() => select(DefaultFulfillmentMethod.SameDay));
  const selectShipping = useStableCallback(() => select(DefaultFulfillmentMethod.Shipping));
  const getBoxState = (method: DefaultFulfillmentMethod): BoxState => {
    const isShipping = method === DefaultFulfillmentMethod.Shipping;
    const mode = isShipping ? FulfillmentMode.HomeShipping : FulfillmentMode.StorePickup;
    const isSelected = selectedFulfillmentOption?.mode === mode;
    // A same-day delivery in the cart belongs to the same-day box, like a pickup.
    const isHeld = itemsInCartForProduct.some((item) => isShipToHome(item) === isShipping);
    return {
      isSelected,
      isTicked: isInCart ? isHeld : isSelected,
      isInCart,
      isLocked: disableOptions || isInCart,
      onSelect: isShipping ? selectShipping : selectSameDay,
    };
  };

  return (
    <View style={style}>
      {storePickable && isLoadingAvailability ? (
        <ProductDefaultFulfillmentSkeleton shippable={shippable} />
      ) : (
        <>
          <ScaledText style={typography.smallDemi}>
            {isInCart
              ? 'Make any changes to fulfillment in the cart'
              : 'How would you like to get this item?'}
          </ScaledText>
          <SameDayBox {...getBoxState(DefaultFulfillmentMethod.SameDay)} {...line} openTray={openTray} />
          {shippable && policy.isFDOShippingPolicyEnabled !== undefined && (
            <ShippingBox
              {...getBoxState(DefaultFulfillmentMethod.Shipping)}
              factoryDirectOrder={factoryDirectOrder}
              policy={policy}
            />
          )}
        </>
      )}
    </View>
  );
});

/** The store at which the cart's first pickup line waits. */
function getHeldStore(items: readonly PartialOrderItem[]) {
  for (const { fulfillment } of items) {
    if (fulfillment.mode === FulfillmentMode.StorePickup) return fulfillment.options;
  }
  return undefined;
}
