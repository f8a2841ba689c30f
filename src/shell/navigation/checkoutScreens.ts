import { cartScreens } from '@/features/cart/screens';
import { checkoutScreens as checkout } from '@/features/checkout/screens';
import { ordersScreens } from '@/features/orders/screens';
import { createScreenTable } from './createScreenTable';

export const checkoutScreens = createScreenTable({
  CartCheckout: { component: cartScreens.CartCheckout },
  CheckoutAddressPicker: { component: checkout.CheckoutAddressPicker },
  CheckoutAddressForm: { component: checkout.CheckoutAddressForm },
  CheckoutGiftCardForm: { component: checkout.CheckoutGiftCardForm },
  CheckoutPickupPerson: { component: checkout.CheckoutPickupPerson },
  // A swipe back would skip the cart's reset.
  CheckoutError: {
    component: cartScreens.CheckoutError,
    reopenOnReturn: true,
    screenOptions: { gestureEnabled: false },
  },
  OrderConfirmation: { component: ordersScreens.OrderConfirmation, screenOptions: { gestureEnabled: false } },
});
