import type { SavedForLaterItem } from '@client/contract/commerce/savedForLater';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { getDefaultVehicle } from '@/core/store/garage';
import { CheckoutAddressSection } from '@/features/checkout/addresses/CheckoutAddressSection';
import { scale } from '@/ui/base/scale';
import { CartCheckoutFooter } from '../placeOrder/CartCheckoutFooter';
import { CartPromoCodePanel } from '../promotions/CartPromoCodePanel';
import { VelmoraPromo } from '../promotions/VelmoraPromo';
import { SavedForLater } from '../savedForLater/SavedForLater';
import { CartPayment } from './CartPayment';
import { CartRecommendations } from './CartRecommendations';
import type { Checkout } from './useCheckout';

interface Props {
  checkout: Checkout;
  savedForLaterItems: readonly SavedForLaterItem[];
}

/** Everything below the lines. While PayPal's pages are open, only they are shown. */
export function CartListFooter(props: Props) {
  const { state, cart, status, isCartLoading, payPal, placeOrder } = props.checkout;
  const option = state.selectedPaymentOption;
  return (
    <>
      {!state.showPayPalModal && <CheckoutSections {...props} />}
      <CartCheckoutFooter
        {...payPal}
        order={cart.order}
        orderItems={cart.orderItems}
        displayApplePay={option === 'apple pay'}
        displayGooglePay={option === 'google pay'}
        displayPayPal={option === 'paypal' && !state.payPalInfo}
        loading={isCartLoading || state.isCartChanging || state.isPlacingOrder}
        onPress={placeOrder.onPress}
        showPayPalModal={state.showPayPalModal}
        shouldReloadPayPal={state.shouldReloadPayPal}
        hasIssueWithItems={status.hasIssueWithItems}
        hasMissingShippingAddress={status.hasMissingShippingAddress}
        hasMissingPaymentInforamtion={status.hasMissingPaymentInforamtion}
        hasMissingStoredPaymentInformation={!status.isStoredPaymentComplete}
      />
    </>
  );
}

function CheckoutSections({ checkout, savedForLaterItems }: Props) {
  const { session, state, cart, status, productActions } = checkout;
  const { onUpdateInitiated } = session;
  const defaultVehicle = useSelector(getDefaultVehicle);
  const frozen = status.isFrozen && styles.frozen;
  return (
    <>
      {cart.hasShippedItems && (
        <View collapsable={false} style={frozen}>
          <CheckoutAddressSection
            disabled={status.isAddressLocked}
            highlightMissingInformation={!status.hasIssueWithItems}
            isResettingCheckout={state.isResettingCheckout}
            sddZip={cart.sameDayDeliveryZip}
            onUpdateInitiated={onUpdateInitiated}
          />
        </View>
      )}
      {savedForLaterItems.length > 0 && (
        <SavedForLater
          items={savedForLaterItems}
          moveLabel="Move to Order"
          addToCart={productActions.addSavedProduct}
          containerStyle={styles.section}
        />
      )}
      <CartRecommendations
        productIds={cart.cartProductIds}
        defaultVehicle={defaultVehicle}
        addToCart={productActions.addRecommendedProduct}
        showProductDetails={productActions.showProductDetails}
        containerStyle={styles.section}
      />
      <View style={styles.section}>
        <CartPromoCodePanel promoCodes={cart.allAddedPromoCodes} onUpdateInitiated={onUpdateInitiated} />
        <VelmoraPromo velmoraPromoCode={cart.appliedVelmoraPromoCode} onUpdateInitiated={onUpdateInitiated} />
      </View>
      <View collapsable={false} style={frozen}>
        <CartPayment checkout={checkout} />
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  section: { marginTop: scale(16) },
  frozen: { pointerEvents: 'none' },
});
