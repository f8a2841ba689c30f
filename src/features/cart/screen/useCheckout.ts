import { useMemo, useSyncExternalStore } from 'react';
import { useSelector, useStore } from 'react-redux';
import { useIsRegistered } from '@/core/api/useUserProfile';
import { useFocusCheck } from '@/core/navigation/useFocusCheck';
import { getShippingAddress } from '@/core/store/checkout';
import type { AppStore } from '@/core/store/RootState';
import { useCleanup } from '@/core/streams/useCleanup';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { useDeviceProfiling } from '@/features/checkout/common/useDeviceProfiling';
import { useProductsDeliveryInfo } from '@/features/fulfillment/common/useProductsDeliveryInfo';
import type { FormField } from '@/ui/forms/FormField';
import { useForm } from '@/ui/forms/useForm';
import { isRequired, isValidCVV } from '@/ui/validation/formValidators';
import { CheckoutSession } from '../common/CheckoutSession';
import type { CartView } from '../common/cartView';
import type { CheckoutState } from '../common/checkoutState';
import { useCart } from '../common/useCart';
import { createLineActions } from '../items/createLineActions';
import { createProductActions } from '../items/createProductActions';
import { createPayPalFlow, type PayPalFlow } from '../placeOrder/createPayPalFlow';
import { usePlaceOrder } from '../placeOrder/usePlaceOrder';
import { getCheckoutStatus } from './getCheckoutStatus';
import { useCartProducts } from './useCartProducts';
import { useStoredPayments } from './useStoredPayments';

const emptyCvcForm: { selectedWalletCardCVC: string | undefined } = { selectedWalletCardCVC: '' };

/** Everything that the cart screen shows and can do, in one record for each subject. */
export interface Checkout {
  /** Changes the rest. */
  session: CheckoutSession;
  state: CheckoutState;
  cart: CartView;
  isCartLoading: boolean;
  isRegistered: boolean;
  /** What is missing and what is blocked. */
  status: ReturnType<typeof getCheckoutStatus>;
  products: ReturnType<typeof useCartProducts>;
  delivery: ReturnType<typeof useProductsDeliveryInfo>;
  storedPayments: ReturnType<typeof useStoredPayments>;
  /** The security code of the stored card. */
  cvcField: FormField<string | undefined>;
  lineActions: ReturnType<typeof createLineActions>;
  productActions: ReturnType<typeof createProductActions>;
  payPal: PayPalFlow;
  placeOrder: ReturnType<typeof usePlaceOrder>;
}

/** `scrollToTop` must keep its identity. */
export function useCheckout(scrollToTop: () => void): Checkout {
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
  useDeviceProfiling(cart.order?.orderId);

  // They never change, so no card renders for them.
  const actions = useMemo(
    () => ({
      lineActions: createLineActions(session),
      productActions: createProductActions(session),
      payPal: createPayPalFlow(session),
    }),
    [session],
  );

  return {
    session,
    state,
    cart,
    isCartLoading,
    isRegistered,
    delivery,
    storedPayments,
    cvcField,
    products,
    ...actions,
    status: getCheckoutStatus({
      cart,
      isCartLoading,
      state,
      shippingAddress,
      delivery,
      hasStoredCard: !!storedCardId,
    }),
    placeOrder: usePlaceOrder(session, {
      storedCardId,
      ccPaymentInstructionId: state.ccPaymentInstructionId,
      getCvc: () => getCvcForm().selectedWalletCardCVC ?? '',
    }),
  };
}
