import { useSelector } from 'react-redux';
import { getDefaultVehicle, getIsGarageLoaded } from '@/core/store/garage';
import type { RootState } from '@/core/store/RootState';
import { defaultErrorMessage } from '@/core/texts/extractErrorMessage';
import { CartSummary } from '@/features/checkout/summary/CartSummary';
import { TryAgain } from '@/ui/screen/TryAgain';
import { CartMessageList } from './CartMessageList';
import type { CartSection } from './cartSections';
import type { Checkout } from './useCheckout';

/** The messages and the order summary above the lines. */
export function CartListHeader({ checkout, sections }: { checkout: Checkout; sections: CartSection[] }) {
  const { cart, state, status, products, delivery } = checkout;
  // A member's garage is empty until it is loaded, perhaps by a screen that is not open yet.
  const lacksVehicle = useSelector(
    (state: RootState) => getIsGarageLoaded(state) && !getDefaultVehicle(state),
  );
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
          lacksVehicle && !!products.cartProducts?.some(({ isFitted }) => isFitted)
        }
        hasShipToHomeItems={cart.hasHomeShippedItems}
        hasStandardDeliveryItems={sections.some(({ key }) => key === 'ship-to-home')}
        amountToQualifyForFreeShipping={cart.amountToQualifyForFreeShipping}
      />
      {delivery.sameDayFailure && <TryAgain message={defaultErrorMessage} error={delivery.sameDayFailure} />}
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
