import { cartScreens } from '@/features/cart/screens';
import { checkoutScreens as checkout } from '@/features/checkout/screens';
import { ordersScreens } from '@/features/orders/screens';
import { createScreenTable } from './createScreenTable';

export const checkoutScreens = createScreenTable({
  CartCheckout: { component: cartScreens.CartCheckout, keepOnReturn: true },
  CheckoutAddressPicker: { component: checkout.CheckoutAddressPicker, keepOnReturn: true },
  CheckoutAddressForm: { component: checkout.CheckoutAddressForm, keepOnReturn: true },
  CheckoutGiftCardForm: { component: checkout.CheckoutGiftCardForm, keepOnReturn: true },
  CheckoutPickupPerson: { component: checkout.CheckoutPickupPerson, keepOnReturn: true },
  // A swipe back would skip the cart's reset.
  CheckoutError: { component: cartScreens.CheckoutError, screenOptions: { gestureEnabled: false } },
  OrderConfirmation: {
    component: ordersScreens.OrderConfirmation,
    keepOnReturn: true,
    screenOptions: { gestureEnabled: false },
  },
});
