import type { ProductDeliveryInfo } from '@client/contract/catalog/product';
import type { DeliveryEstimate } from '@client/contract/catalog/sameDayDelivery';
import type { Address } from '@client/contract/customer/address';
import { filterAddressByZip } from '@/features/fulfillment/common/deliveryAddressUtils';
import { getOrderItemSddAvailability, hasSddError } from '@/features/fulfillment/common/sameDayDeliveryUtils';
import type { CartView } from '../common/cartView';
import { type CheckoutState, getActivity } from '../common/checkoutState';

interface Facts {
  cart: CartView;
  isCartLoading: boolean;
  state: CheckoutState;
  shippingAddress?: Address;
  /** Stored payments are on, and there is a default card. */
  hasStoredCard: boolean;
  delivery: {
    isLoading: boolean;
    hasSameDayDeliveryEligibleZip: boolean;
    deliveryEstimate?: DeliveryEstimate;
    getProductDeliveryInfo: (productId: string) => ProductDeliveryInfo | undefined;
  };
}

/** What keeps the order from being placed, and which parts of the screen are blocked. */
export function getCheckoutStatus(facts: Facts) {
  const { cart, isCartLoading, state } = facts;
  const { selectedPaymentOption: option } = state;

  const hasItemsNoLongerAvailable = cart.hasItemsOutOfStock || hasSameDayDeliveryError(facts);
  // A restricted item only has to go to another state, so it must leave the address open.
  const isAddressLocked = hasItemsNoLongerAvailable || cart.hasMissingItems || cart.hasIncompatibleItems;
  const hasIssueWithItems = isAddressLocked || cart.hasRestrictedItems;
  const shippingAddressForZip = filterAddressByZip(facts.shippingAddress, cart.sameDayDeliveryZip);
  const hasMissingShippingAddress = cart.hasShippedItems && !shippingAddressForZip;
  const isReadyForPayment = !hasIssueWithItems && !hasMissingShippingAddress;
  const isPaidByGiftCard = !!state.giftCardPayment && cart.order?.balanceDue === 0;

  return {
    ...getActivity(state, isCartLoading),
    hasItemsNoLongerAvailable,
    isAddressLocked,
    hasIssueWithItems,
    shippingAddressForZip,
    hasMissingShippingAddress,
    isReadyForPayment,
    paymentOptionsDisabled: !isReadyForPayment || isPaidByGiftCard,
    hasMissingPaymentInforamtion: (!option && !isPaidByGiftCard) || !!state.paymentErrorType,
    isStoredPaymentComplete:
      !facts.hasStoredCard || option !== 'credit card' || state.isPaymentValid || state.isCvcValid,
    checkoutEmailAddress: cart.hasShippedItems ? shippingAddressForZip : getBillingAddress(state),
  };
}

function hasSameDayDeliveryError({ cart, delivery }: Facts) {
  if (delivery.isLoading) return false;
  return cart.sameDayDeliveryItems.some((line) =>
    hasSddError(
      cart.sameDayDeliveryZip,
      delivery.hasSameDayDeliveryEligibleZip,
      !getOrderItemSddAvailability(line, delivery.deliveryEstimate).available,
      delivery.getProductDeliveryInfo(line.productId),
      delivery.deliveryEstimate,
    ),
  );
}

function getBillingAddress(state: CheckoutState) {
  if (state.selectedPaymentOption === 'credit card') return state.creditCardBillingAddress;
  return !state.selectedPaymentOption && state.giftCardPayment ? state.giftCardBillingAddress : undefined;
}
