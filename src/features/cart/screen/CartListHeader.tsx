import { useSelector } from 'react-redux';
import { getDefaultVehicle } from '@/core/store/garage';
import { CartSummary } from '@/features/checkout/summary/CartSummary';
import { CartMessageList } from './CartMessageList';
import type { CartSection } from './cartSections';
import type { Checkout } from './useCheckout';

/** The messages and the order summary above the lines. */
export function CartListHeader({ checkout, sections }: { checkout: Checkout; sections: CartSection[] }) {
  const { cart, state, status, products } = checkout;
  const defaultVehicle = useSelector(getDefaultVehicle);
  return (
    <>
      <CartMessageList
        userNotLogged={!checkout.isRegistered}
        paymentErrorType={state.paymentErrorType}
        hasProp65Warning={cart.orderItems.some(({ prop65 }) => prop65)}
        hasItemsNoLongerAvailable={status.hasItemsNoLongerAvailable}
        hasRestrictedItems={cart.hasRestrictedItems}
        hasMissingOrderItems={cart.hasMissingItems}
        hasInvalidDelivery={cart.hasIncompatibleItems}
        hasMultipleStoreItems={sections.filter(({ pickup }) => pickup).length > 1}
        hasProductsRequiringFitment={
          !defaultVehicle && !!products.cartProducts?.some(({ isFitted }) => isFitted)
        }
        hasShipToHomeItems={cart.hasHomeShippedItems}
        hasStandardDeliveryItems={sections.some(({ key }) => key === 'ship-to-home')}
        amountToQualifyForFreeShipping={cart.amountToQualifyForFreeShipping}
      />
      <CartSummary
        order={cart.order}
        orderItems={cart.orderItems}
        allAddedPromoCodes={cart.allAddedPromoCodes}
        orderItemsLevelPromos={cart.orderItemsLevelPromos}
        appliedVelmoraPromoCode={cart.appliedVelmoraPromoCode}
        giftCardPayment={state.giftCardPayment}
        addressIsSet={!!status.shippingAddressForZip}
      />
    </>
  );
}
