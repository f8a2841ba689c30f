import type { SavedForLaterItem } from '@client/contract/commerce/savedForLater';
import { type Ref, useMemo } from 'react';
import { SectionList, StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { getDefaultStoreId } from '@/core/store/stores';
import { CheckoutPickupPersonSection } from '@/features/checkout/pickupPerson/CheckoutPickupPersonSection';
import type { FDOShippingPolicy } from '@/features/fulfillment/addToCart/useFDOShippingPolicy';
import { CartSectionHeader } from '@/features/fulfillment/cartSections/CartSectionHeader';
import type { CartLine } from '../common/cartView';
import { hasEnteredPayment } from '../common/checkoutState';
import { OrderItemCard } from '../items/OrderItemCard';
import { CartListFooter } from './CartListFooter';
import { CartListHeader } from './CartListHeader';
import { type CartSection, getCartSections, getSuggestedStoreFulfillment } from './cartSections';
import type { Checkout } from './useCheckout';

export type CartListRef = SectionList<CartLine, CartSection>;

interface Props {
  ref: Ref<CartListRef>;
  checkout: Checkout;
  policy: FDOShippingPolicy;
  savedForLaterItems: readonly SavedForLaterItem[];
  onContentSizeChange: () => void;
  onTouchStart: () => void;
}

const noSections: CartSection[] = [];
const getKey = (line: CartLine) => line.orderItemId;

/**
 * A long cart mounts two lines at a time and then keeps them all, so scrolling renders nothing. Lines must not be dropped
 * or recycled (hence no `List`): a stepper holds its change for a second, and a header owns its tray.
 */
const mountOnce = { maxToRenderPerBatch: 2, updateCellsBatchingPeriod: 16, windowSize: 201 };

/** The cart as one list. Cards and section headers are memoized: whatever is passed to them must keep its identity. */
export function CartList({ ref, checkout, policy, savedForLaterItems, ...handlers }: Props) {
  const { session, state, cart, status, delivery } = checkout;
  const { storePickupItems, sameDayDeliveryItems, shipToHomeItems } = cart;
  const separatesFactoryDirect = !!policy.isFDOShippingPolicyEnabled;
  const sections = useMemo(
    () =>
      getCartSections({ storePickupItems, sameDayDeliveryItems, shipToHomeItems }, separatesFactoryDirect),
    [storePickupItems, sameDayDeliveryItems, shipToHomeItems, separatesFactoryDirect],
  );
  const suggestedStore = getSuggestedStoreFulfillment(sections, useSelector(getDefaultStoreId));
  const showsCart = !state.showPayPalModal;

  return (
    <SectionList<CartLine, CartSection>
      ref={ref}
      sections={showsCart ? sections : noSections}
      keyExtractor={getKey}
      stickySectionHeadersEnabled={false}
      keyboardShouldPersistTaps="handled"
      bounces={showsCart}
      {...mountOnce}
      {...handlers}
      // PayPal's pages, in the footer, get all the room that the header, the insets and the keyboard leave.
      contentContainerStyle={!showsCart && styles.fill}
      ListFooterComponentStyle={!showsCart && styles.fill}
      // Detaching views out of sight would break the focused field and PayPal's web view on Android.
      removeClippedSubviews={false}
      ListHeaderComponent={showsCart ? <CartListHeader checkout={checkout} sections={sections} /> : null}
      ListFooterComponent={<CartListFooter checkout={checkout} savedForLaterItems={savedForLaterItems} />}
      renderSectionHeader={({ section }) => (
        <CartSectionHeader
          orderItems={section.data}
          suggestedStoreFulfillment={section.pickup ? undefined : suggestedStore}
          factoryDirectOrderFulfillmentTitle={policy.fdoFulfillmentTitle}
          zipCodeForSameDayDelivery={cart.sameDayDeliveryZip}
          hasSddEligibleZip={delivery.hasSameDayDeliveryEligibleZip}
          getProductDeliveryInfo={delivery.getProductDeliveryInfo}
          onUpdateInitiated={session.onUpdateInitiated}
        />
      )}
      renderSectionFooter={({ section }) =>
        section.endsWithPickupPerson ? (
          <CheckoutPickupPersonSection disabled={status.hasIssueWithItems} />
        ) : null
      }
      renderItem={({ item }) => (
        <OrderItemCard
          {...checkout.lineActions}
          orderItem={item}
          showQuantityPicker
          // Otherwise the payment gate asks, and one question is enough.
          requestRemovalConfirmation={!hasEnteredPayment(state) && !state.giftCardPayment}
          isLoadingDeliveryInfo={delivery.isLoading}
          getProductDeliveryInfo={delivery.getProductDeliveryInfo}
          deliveryEstimate={delivery.deliveryEstimate}
          hasSameDayDeliveryEligibleZip={delivery.hasSameDayDeliveryEligibleZip}
          activePromoCodes={cart.activePromoCodes}
          orderItemsLevelPromos={cart.orderItemsLevelPromos}
          categoryPathsNames={checkout.categoryPathsNames[item.productId]}
          isEligibleForRebate={checkout.rebateProductIds.includes(item.productId)}
        />
      )}
    />
  );
}

const styles = StyleSheet.create({ fill: { flexGrow: 1 } });
