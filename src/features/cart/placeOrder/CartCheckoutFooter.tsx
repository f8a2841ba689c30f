import { memo, useEffect, useRef } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useFocusCheck } from '@/core/navigation/useFocusCheck';
import { calculateItemsQuantity } from '@/core/store/cart';
import { convertCurrencyToString, DollarSignPosition } from '@/core/texts/convertCurrencyToString';
import type { CheckoutOrder } from '@/features/checkout/common/checkoutTypes';
import { ApplePayButton } from '@/features/checkout/wallets/ApplePayButton';
import { GooglePayButton } from '@/features/checkout/wallets/GooglePayButton';
import { PayPalButtons } from '@/features/checkout/wallets/PayPalButtons';
import { AccessibilityService } from '@/ui/base/AccessibilityService';
import { FontWeight } from '@/ui/base/fontFaces';
import { ownSize } from '@/ui/base/ownSize';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { getScreenType, ScreenType } from '@/ui/base/screenUtils';
import { typography } from '@/ui/base/typography';
import { TouchableBlock } from '@/ui/controls/TouchableBlock';
import type { PayPalFlow } from './createPayPalFlow';

const walletButton = { width: scale(343), height: scale(48) };

interface Props extends PayPalFlow {
  order?: Partial<Pick<CheckoutOrder, 'total'>>;
  orderItems: readonly { quantity: number }[];
  displayApplePay: boolean;
  displayGooglePay: boolean;
  displayPayPal: boolean;
  loading: boolean;
  onPress: () => void;
  showPayPalModal: boolean;
  shouldReloadPayPal: boolean;
  hasIssueWithItems: boolean;
  hasMissingShippingAddress: boolean;
  hasMissingPaymentInforamtion: boolean;
  hasMissingStoredPaymentInformation: boolean;
}

/** Returns the prompt for the first thing that blocks the order. */
function getPrompt(props: Props): string | undefined {
  if (props.hasIssueWithItems) return 'Please See the Message at the Top';
  if (props.hasMissingShippingAddress) return 'Please Enter a Delivery Address Above';
  if (props.hasMissingPaymentInforamtion) return 'Please Select a Payment Method Above';
  if (props.hasMissingStoredPaymentInformation) return 'Please enter the CVV/CVC';
  return props.loading ? 'Place Order Now' : undefined;
}

/** The one control that places the order: our own button, or that of the chosen wallet. */
export const CartCheckoutFooter = memo(function CartCheckoutFooter(props: Props) {
  const { displayApplePay, displayGooglePay, displayPayPal, loading, onPress } = props;
  const prompt = getPrompt(props);
  const disabled = !!prompt;
  useTotalAnnouncement(props.order?.total, loading);

  if (displayPayPal) return <PayPalFooter {...props} disabled={disabled} />;
  return (
    <View style={styles.frame}>
      {displayApplePay || displayGooglePay ? (
        <View style={disabled && styles.untouchable}>
          {displayApplePay ? (
            <ApplePayButton {...walletButton} disabled={disabled} onPress={onPress} />
          ) : (
            <GooglePayButton {...walletButton} disabled={disabled} onPress={onPress} />
          )}
        </View>
      ) : (
        <TouchableBlock
          rounded
          label={prompt ?? <TotalLabel order={props.order} orderItems={props.orderItems} />}
          disabled={disabled}
          isLoading={loading}
          onPress={onPress}
          style={styles.button}
          textStyle={styles.label}
          disabledStyle={styles.disabledButton}
        />
      )}
    </View>
  );
});

/** Reads out the total whenever a change of the cart has changed it. */
function useTotalAnnouncement(total: number | undefined, isLoading: boolean) {
  const known = useRef<number | undefined>(undefined);
  const isInFront = useFocusCheck();
  useEffect(() => {
    if (isLoading || total === undefined) return;
    if (known.current !== undefined && known.current !== total && isInFront()) {
      const amount = convertCurrencyToString(total, DollarSignPosition.PREFIX);
      AccessibilityService.announce(`Order Total ${amount}`);
    }
    known.current = total;
  }, [total, isLoading, isInFront]);
}

function TotalLabel({ order, orderItems }: Pick<Props, 'order' | 'orderItems'>) {
  const count = calculateItemsQuantity(orderItems);
  return (
    <ScaledText style={styles.label}>
      {'Place Order Now for '}
      <ScaledText style={[styles.label, styles.total]}>
        {order?.total !== undefined && convertCurrencyToString(order.total, DollarSignPosition.PREFIX)}
      </ScaledText>
      {count > 0 && ` (${count})`}
    </ScaledText>
  );
}

/** One web view is both the buttons and PayPal's pages, so it grows in place: a remount would lose the payment. */
function PayPalFooter(props: Props & { disabled: boolean }) {
  const { width } = useWindowDimensions();
  const collapsed = [styles.payPalButtons, getScreenType(width) === ScreenType.NORMAL && styles.atStart];
  return (
    <View style={props.showPayPalModal ? styles.expanded : styles.frame}>
      <PayPalButtons
        style={props.showPayPalModal ? styles.expanded : collapsed}
        disabled={props.disabled}
        shouldReload={props.shouldReloadPayPal}
        setShouldReload={props.setShouldReloadPayPal}
        setShowPayPalModal={props.setShowPayPalModal}
        onClick={props.onPress}
        onPayPalConfirm={props.onPayPalConfirm}
        onCancel={props.onPayPalCancel}
        onError={props.onPayPalError}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { alignItems: 'center', padding: scale(16), paddingBottom: scale(32), borderRadius: scale(4) },
  // PayPal renders its buttons 48 points high, however small the screen.
  payPalButtons: { ...walletButton, minHeight: 48 },
  expanded: { flex: 1 },
  untouchable: { pointerEvents: 'none' },
  atStart: { alignSelf: 'flex-start' },
  button: { ...ownSize, alignSelf: 'stretch', paddingVertical: scale(8) },
  disabledButton: { backgroundColor: palette.pure, borderWidth: 1, borderColor: palette.mildGray },
  label: { ...typography.labelDemi, flexShrink: 1, textAlign: 'center' },
  total: { fontWeight: FontWeight.Bold },
});
