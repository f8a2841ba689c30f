import { ScrollView, StyleSheet } from 'react-native';
import { CheckoutErrorType } from '@/core/navigation/CheckoutErrorType';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { defaultErrorMessage } from '@/core/texts/extractErrorMessage';
import { CartService } from '@/core/thunks/CartService';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useAnnouncement } from '@/ui/base/useAnnouncement';
import { ActionButton } from '@/ui/controls/ActionButton';
import { RedWarningIcon } from '@/ui/icons/commonIcons';
import { useBackHandler } from '@/ui/screen/useBackHandler';

const checkoutErrorTexts: Record<CheckoutErrorType, string> = {
  [CheckoutErrorType.UnavailableQuantityError]:
    'There was an error with your order. Some items are no longer available.',
  [CheckoutErrorType.CartChangeError]:
    'Oops, there was a change to your cart. Please go back to Cart to review.',
  [CheckoutErrorType.InvalidCouponError]: 'Oops, your coupon has expired.',
  [CheckoutErrorType.RestrictedSaleError]:
    'Sorry, we cannot ship at least one item in your cart to this location.',
  [CheckoutErrorType.InvalidAddressError]:
    'Oops, there was an error with an address you provided. Please double check your shipping and billing details and try again.',
};

/** Returns true to consume the back key: a plain step back would skip the reset. */
function goToOrder() {
  CartService.reset();
  NavigationService.navigate(Routes.CartCheckout());
  return true;
}

/** Says why the cart could not be locked or ordered, and leads back to a reset cart. */
export function CheckoutError() {
  const { error } = useRouteParams('CheckoutError');
  const message = error ? error.message || checkoutErrorTexts[error.type] : defaultErrorMessage;
  useBackHandler(goToOrder);
  useAnnouncement(message);

  return (
    <ScrollView style={styles.screen} contentContainerStyle={styles.column}>
      <RedWarningIcon width={scale(40)} height={scale(40)} />
      <ScaledText style={styles.message}>{message}</ScaledText>
      <ActionButton fullWidth onPress={goToOrder}>
        Go to Order
      </ActionButton>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  screen: { backgroundColor: palette.pure },
  column: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', padding: scale(24) },
  message: {
    ...typography.body,
    marginTop: scale(16),
    marginBottom: scale(24),
    textAlign: 'center',
    color: palette.orvaneRed,
  },
});
