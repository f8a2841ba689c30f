import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { useWatchedFlag } from '@/core/flags/useWatchedFlag';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import type { PaymentErrorType } from '@/features/checkout/common/paymentHelpers';
import { PaymentError } from '@/features/checkout/payment/PaymentError';
import { palette } from '@/ui/base/palette';
import { cardShadow, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { LinkButton } from '@/ui/controls/LinkButton';
import { tooManyLocationsMessage } from '@/ui/validation/checkoutMessages';
import { trackCartEvent } from '../common/cartAnalytics';
import { ErrorBox, type UserMessage } from './ErrorBox';
import { FreeShippingMessage } from './FreeShippingMessage';
import { InfoBoxType } from './InfoBox';

const cartMessages = {
  prop65Warning: {
    type: InfoBoxType.Info,
    title: 'California Residents',
    message:
      'Some of the products you are about to purchase contain chemicals known to the state of California to cause cancer and/or birth defects or other reproductive harm.',
  },
  restrictedItems: {
    type: InfoBoxType.Error,
    title: "Restricted Item Can't be Purchased",
    message: 'Sorry, we cannot ship at least one item in your cart to this location.',
  },
  invalidDelivery: {
    type: InfoBoxType.Error,
    message:
      'You cannot have both Same Day Home Delivery and Store Pickup items in your cart. Please select only one for your items.',
  },
  itemsNoLongerAvailable: {
    type: InfoBoxType.Error,
    message:
      'Your cart has items that are no longer available. Please update your cart to continue to checkout.',
  },
  missingItems: {
    type: InfoBoxType.Error,
    message:
      'Your cart has items that cannot be currently processed.Please remove them in order to continue.',
  },
  multipleStores: { type: InfoBoxType.Info, title: 'Did you mean to?', message: tooManyLocationsMessage },
  vehicleNeededForFitment: {
    type: InfoBoxType.Warning,
    title: 'Did you mean to?',
    message: 'Your cart has items that are vehicle specific. Please add a vehicle to ensure that parts fit.',
  },
  userNotLogged: {
    type: InfoBoxType.Info,
    title: 'Have an Account with Us?',
    message: 'Sign in to get Velmora rewards, exclusive deals, and to checkout faster.',
  },
} satisfies Record<string, UserMessage>;

interface Props {
  userNotLogged: boolean;
  paymentErrorType?: PaymentErrorType;
  hasShipToHomeItems: boolean;
  hasProp65Warning: boolean;
  hasRestrictedItems: boolean;
  hasInvalidDelivery: boolean;
  hasItemsNoLongerAvailable: boolean;
  hasMissingOrderItems: boolean;
  hasProductsRequiringFitment: boolean;
  hasMultipleStoreItems: boolean;
  hasStandardDeliveryItems: boolean;
  amountToQualifyForFreeShipping?: number;
}

/** The messages at the top of the cart: what stops the order, and what could be better. */
export const CartMessageList = memo(function CartMessageList(cart: Props) {
  return (
    <View>
      <ErrorBox
        showMessage={cart.userNotLogged}
        userMessage={cartMessages.userNotLogged}
        closeable={false}
        rightComponent={
          <LinkButton onPress={signIn} style={styles.signIn}>
            Sign In
          </LinkButton>
        }
      />
      {cart.paymentErrorType !== undefined && (
        <PaymentError paymentErrorType={cart.paymentErrorType} style={styles.paymentError} />
      )}
      {cart.hasShipToHomeItems && <ShippingDelaysMessage />}
      <ErrorBox
        showMessage={cart.hasProp65Warning}
        userMessage={cartMessages.prop65Warning}
        style={styles.prop65}
      />
      <ErrorBox showMessage={cart.hasRestrictedItems} userMessage={cartMessages.restrictedItems} />
      <ErrorBox showMessage={cart.hasInvalidDelivery} userMessage={cartMessages.invalidDelivery} />
      <ErrorBox
        showMessage={cart.hasItemsNoLongerAvailable}
        userMessage={cartMessages.itemsNoLongerAvailable}
      />
      <ErrorBox showMessage={cart.hasMissingOrderItems} userMessage={cartMessages.missingItems} />
      <ErrorBox
        showMessage={cart.hasProductsRequiringFitment}
        userMessage={cartMessages.vehicleNeededForFitment}
        onPress={() => NavigationService.navigate(Routes.VehicleWizard({}))}
      />
      <ErrorBox showMessage={cart.hasMultipleStoreItems} userMessage={cartMessages.multipleStores} />
      {cart.hasStandardDeliveryItems && (
        <FreeShippingMessage amountToQualifyForFreeShipping={cart.amountToQualifyForFreeShipping} />
      )}
    </View>
  );
});

function signIn() {
  trackCartEvent('header card', 'sign in');
  NavigationService.navigate(Routes.Login({}));
}

const noDelays: { title?: string; message?: string } = {};

function ShippingDelaysMessage() {
  const { title, message } = useWatchedFlag(
    LaunchDarklyFlags.ConfigureCartAndCheckoutShippingDelays,
    noDelays,
  );
  if (!title || !message) return null;
  return <ErrorBox showMessage closeable userMessage={{ type: InfoBoxType.Error, title, message }} />;
}

const styles = StyleSheet.create({
  signIn: {
    ...typography.smallBold,
    paddingVertical: scale(12),
    color: palette.lightBlue,
    textDecorationLine: 'none',
  },
  paymentError: { marginHorizontal: scale(16), marginTop: scale(12), borderRadius: scale(8), ...cardShadow },
  prop65: { backgroundColor: palette.orvaneYellowLight },
});
