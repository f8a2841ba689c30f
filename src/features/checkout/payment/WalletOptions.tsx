import { StyleSheet } from 'react-native';
import { scale } from '@/ui/base/scale';
import { Divider } from '@/ui/display/Divider';
import type { PaymentOptionType } from '../common/checkoutTypes';
import { PayPalBanner } from '../wallets/PayPalBanner';
import { PaymentOption } from './PaymentOption';
import type { CheckoutPaymentSectionProps } from './paymentSectionProps';
import type { WalletAvailability } from './useWalletAvailability';

const BANNER_FONT_SIZE = 11;

interface Props {
  checkout: CheckoutPaymentSectionProps;
  availability: WalletAvailability;
  onSelect: (type: PaymentOptionType) => void;
}

/** The rows of Apple Pay, Google Pay and PayPal, as far as the phone and the cart allow them. */
export function WalletOptions({ checkout, availability, onSelect }: Props) {
  const { order, paymentOptionsDisabled: disabled, hasRestrictedItems } = checkout;
  const renderOption = (type: PaymentOptionType) => (
    <PaymentOption
      type={type}
      selected={checkout.selectedPaymentOption === type}
      disabled={disabled}
      onSelect={onSelect}
      divided={type !== 'paypal'}
      withCustomRadioIcon
    />
  );
  return (
    <>
      {availability.isApplePayAvailable && !hasRestrictedItems && renderOption('apple pay')}
      {availability.isGooglePayAvailable && !hasRestrictedItems && renderOption('google pay')}
      {!checkout.hasSameDayDeliveryItems && (
        <>
          {renderOption('paypal')}
          {order.balanceDue !== 0 && (
            <PayPalBanner
              readyToShow={!checkout.isCheckoutLoading}
              shouldReload={checkout.shouldReloadPayPal}
              amount={order.balanceDue}
              disabled={disabled}
              fontSize={BANNER_FONT_SIZE}
              style={styles.banner}
            />
          )}
          <Divider style={styles.divider} />
        </>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  // Indented by 28 from the radio marks.
  banner: { height: scale(36), marginLeft: scale(16 + 28), marginRight: scale(16), marginBottom: scale(12) },
  divider: { marginHorizontal: scale(8) },
});
