import { useMemo, useSyncExternalStore } from 'react';
import { useSelector, useStore } from 'react-redux';
import { useIsRegistered } from '@/core/api/useUserProfile';
import { useFocusCheck } from '@/core/navigation/useFocusCheck';
import { getShippingAddress } from '@/core/store/checkout';
import type { AppStore } from '@/core/store/RootState';
import { useCleanup } from '@/core/streams/useCleanup';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { useCyberSourceDoProfilePromise } from '@/features/checkout/common/useCyberSourceDoProfilePromise';
import { useProductsDeliveryInfo } from '@/features/fulfillment/common/useProductsDeliveryInfo';
import { useForm } from '@/ui/forms/useForm';
import { isRequired, isValidCVV } from '@/ui/validation/formValidators';
import { CheckoutSession } from '../common/CheckoutSession';
import { useCart } from '../common/useCart';
import { useCartItemActions } from '../items/useCartItemActions';
import { createPayPalFlow } from '../placeOrder/createPayPalFlow';
import { usePlaceOrder } from '../placeOrder/usePlaceOrder';
import { getCheckoutStatus } from './getCheckoutStatus';
import { useCartProducts } from './useCartProducts';
import { useStoredPayments } from './useStoredPayments';

const emptyCvcForm: { selectedWalletCardCVC: string | undefined } = { selectedWalletCardCVC: '' };

export type Checkout = ReturnType<typeof useCheckout>;

/** Everything that the cart screen shows and can do. `scrollToTop` must keep its identity. */
export function useCheckout(scrollToTop: () => void) {
  const store = useStore() as AppStore;
  const cleanup = useCleanup();
  const isRegistered = useIsRegistered();
  const { cart, isLoading: isCartLoading, loader } = useCart();
  const products = useCartProducts(cart.cartProductIds);
  const storedPayments = useStoredPayments(isRegistered);
  const { useField, resetForm: resetCvc, value: getCvcForm } = useForm(emptyCvcForm);

  const getCategoryPaths = useStableCallback(() => products.categoryPathsNames);
  const isFocused = useFocusCheck();
  const session = useMemo(
    () => new CheckoutSession(loader, store, { scrollToTop, resetCvc, getCategoryPaths, isFocused }, cleanup),
    [loader, store, scrollToTop, resetCvc, isFocused, cleanup],
  );
  const state = useSyncExternalStore(session.state.subscribe, session.state.get);

  const cvcChecks = useMemo(() => [isRequired(), isValidCVV(state.cvcLength)], [state.cvcLength]);
  const cvcField = useField('selectedWalletCardCVC', cvcChecks);
  const delivery = useProductsDeliveryInfo(
    cart.orderItems,
    cart.sameDayDeliveryZip,
    !state.isResettingCheckout,
  );
  const shippingAddress = useSelector(getShippingAddress);
  const { storedCardId } = storedPayments;
  const orderId = cart.order?.orderId;
  // Not awaited: a card payment goes ahead however profiling the device ends.
  void useCyberSourceDoProfilePromise(orderId);

  return {
    session,
    state,
    cart,
    isCartLoading,
    isRegistered,
    delivery,
    storedPayments,
    cvcField,
    ...products,
    ...useCartItemActions(session),
    status: getCheckoutStatus({
      cart,
      isCartLoading,
      state,
      shippingAddress,
      delivery,
      hasStoredCard: !!storedCardId,
    }),
    payPal: useMemo(() => createPayPalFlow(session), [session]),
    placeOrder: usePlaceOrder(session, {
      orderId,
      storedCardId,
      ccPaymentInstructionId: state.ccPaymentInstructionId,
      getCvc: () => getCvcForm().selectedWalletCardCVC ?? '',
    }),
  };
}
