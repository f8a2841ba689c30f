import type { SavedForLaterItem } from '@client/contract/commerce/savedForLater';
import { type Ref, useMemo } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { getDefaultStoreId } from '@/core/store/stores';
import { CheckoutPickupPersonSection } from '@/features/checkout/pickupPerson/CheckoutPickupPersonSection';
import type { FDOShippingPolicy } from '@/features/fulfillment/addToCart/useFDOShippingPolicy';
import { CartSectionHeader } from '@/features/fulfillment/cartSections/CartSectionHeader';
import { hasEnteredPayment } from '../common/checkoutState';
import { OrderItemCard } from '../items/OrderItemCard';
import { CartListFooter } from './CartListFooter';
import { CartListHeader } from './CartListHeader';
import { type CartSection, getCartSections, getSuggestedStoreFulfillment } from './cartSections';
import { MountGradually } from './MountGradually';
import type { Checkout } from './useCheckout';

interface Props {
  ref: Ref<ScrollView>;
  checkout: Checkout;
  policy: FDOShippingPolicy;
  savedForLaterItems: readonly SavedForLaterItem[];
}

/**
 * The cart as one list. It isn't virtualized, because rows must not be dropped or recycled: a stepper holds its change
 * for a second, and a header owns its tray. Cards and section headers are memoized: whatever is passed to them must
 * keep its identity.
 */
export function CartList({ ref, checkout, policy, savedForLaterItems }: Props) {
  const { session, state, cart, status, delivery, products } = checkout;
  const { storePickupItems, sameDayDeliveryItems, shipToHomeItems } = cart;
  const separatesFactoryDirect = !!policy.isFDOShippingPolicyEnabled;
  const sections = useMemo(
    () =>
      getCartSections({ storePickupItems, sameDayDeliveryItems, shipToHomeItems }, separatesFactoryDirect),
    [storePickupItems, sameDayDeliveryItems, shipToHomeItems, separatesFactoryDirect],
  );
  const suggestedStore = getSuggestedStoreFulfillment(sections, useSelector(getDefaultStoreId));
  const showsCart = !state.showPayPalModal;

  const renderSection = (section: CartSection) => [
    <CartSectionHeader
      key={section.key}
      orderItems={section.data}
      suggestedStoreFulfillment={section.pickup ? undefined : suggestedStore}
      factoryDirectOrderFulfillmentTitle={policy.fdoFulfillmentTitle}
      zipCodeForSameDayDelivery={cart.sameDayDeliveryZip}
      hasSddEligibleZip={delivery.hasSameDayDeliveryEligibleZip}
      getProductDeliveryInfo={delivery.getProductDeliveryInfo}
      onUpdateInitiated={session.onUpdateInitiated}
    />,
    ...section.data.map((item) => (
      <OrderItemCard
        key={`${section.key}:${item.orderItemId}`}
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
        categoryPathsNames={products.categoryPathsNames[item.productId]}
        isEligibleForRebate={products.rebateProductIds.includes(item.productId)}
      />
    )),
    ...(section.endsWithPickupPerson
      ? [
          <CheckoutPickupPersonSection
            key="pickup-person"
            disabled={status.hasIssueWithItems || state.isPaymentSubmitted}
          />,
        ]
      : []),
  ];

  return (
    <ScrollView
      ref={ref}
      keyboardShouldPersistTaps="handled"
      bounces={showsCart}
      // PayPal's pages, in the footer, get all the room that the header, the insets and the keyboard leave.
      contentContainerStyle={!showsCart && styles.fill}
    >
      {showsCart && (
        <>
          <CartListHeader checkout={checkout} sections={sections} />
          <MountGradually rows={sections.flatMap(renderSection)} />
        </>
      )}
      <View style={!showsCart && styles.fill}>
        <CartListFooter checkout={checkout} savedForLaterItems={savedForLaterItems} />
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({ fill: { flexGrow: 1 } });
