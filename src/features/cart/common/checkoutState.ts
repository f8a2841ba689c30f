import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import type { PaymentInstruction } from '@client/contract/commerce/payment';
import type { Address } from '@client/contract/customer/address';
import type { ProductPriceAsyncState } from '@/core/catalog/ProductPriceAsyncState';
import { type DefaultPaymentMethod, initialCreditCardPayment } from '@/core/store/checkout';
import type { CartService } from '@/core/thunks/CartService';
import {
  type CheckoutOrder,
  PaymentDeletionReason,
  type PaymentOptionType,
  type PayPalInfo,
} from '@/features/checkout/common/checkoutTypes';
import type { PaymentErrorType } from '@/features/checkout/common/paymentHelpers';
import { defaultCvcLength } from '@/ui/validation/cardFormatters';
import type { CartLine } from './cartView';

export type AddTracking = Parameters<typeof CartService.addItemToCart>[0]['trackingInformation'];

/** A line whose fulfillment is being edited, or a product that needs a fulfillment before it can be added. */
export type FulfillmentTrayItem =
  | { isEditing: true; product: CartLine }
  | {
      isEditing: false;
      product: ProductWithOldPrice;
      price: ProductPriceAsyncState;
      info: AddTracking;
      shouldRemoveFromSavedForLater: boolean;
    };

/** What the shopper has entered to pay with. */
interface EnteredPayment {
  selectedPaymentOption: PaymentOptionType | undefined;
  /** A new card was accepted, and is on the cart. */
  isPaymentValid: boolean;
  localCreditCardPayment: typeof initialCreditCardPayment;
  /** The order as it was when the new card was sent to pay its balance. The server refuses the payment for another total. */
  orderPaidByCard: CheckoutOrder | undefined;
  creditCardBillingAddress: Address | undefined;
  /** Whether the stored card's security code is valid. */
  isCvcValid: boolean;
  payPalInfo: PayPalInfo | undefined;
  giftCardPayment: PaymentInstruction | undefined;
  giftCardBillingAddress: Address | undefined;
  /** From the press until the shopper may try again or the payment is cleared: it must not be used or changed again. */
  isPaymentSubmitted: boolean;
}

export interface CheckoutState extends EnteredPayment {
  isResettingCheckout: boolean;
  isDeletingPaymentInstructions: boolean;
  isPlacingOrder: boolean;
  isRemovingItem: boolean;
  isAddingItem: boolean;
  isSavingItem: boolean;
  /** Some change of the cart, made here or on another screen, is still on its way. */
  isCartChanging: boolean;
  isReturningFromPayPal: boolean;

  paymentErrorType: PaymentErrorType | undefined;
  showPayPalModal: boolean;
  shouldReloadPayPal: boolean;
  ccPaymentInstructionId: string | undefined;
  cvcLength: number;
  createAccountSelected: boolean;

  deletePaymentModal: {
    paymentDeletionReason: PaymentDeletionReason;
    isVisible: boolean;
    onProceed?: () => void;
    onCancel?: () => void;
  };
  defaultPaymentPopup:
    | { isVisible: boolean; usedPaymentMethod: DefaultPaymentMethod; onDismiss: () => void }
    | undefined;
  openTray: 'Fulfillment' | 'Product Details' | undefined;
  fulfillmentTrayItem: FulfillmentTrayItem | undefined;
  selectedItem: { productId: string; price: ProductPriceAsyncState } | undefined;
}

export const noPayment: EnteredPayment = {
  selectedPaymentOption: undefined,
  isPaymentValid: false,
  localCreditCardPayment: initialCreditCardPayment,
  orderPaidByCard: undefined,
  creditCardBillingAddress: undefined,
  isCvcValid: false,
  payPalInfo: undefined,
  giftCardPayment: undefined,
  giftCardBillingAddress: undefined,
  isPaymentSubmitted: false,
};

/** The screen opens blocked, until its first reset has passed. */
export const initialCheckoutState: CheckoutState = {
  ...noPayment,
  isResettingCheckout: true,
  isDeletingPaymentInstructions: true,
  isPlacingOrder: false,
  isRemovingItem: false,
  isAddingItem: false,
  isSavingItem: false,
  isCartChanging: false,
  isReturningFromPayPal: false,
  paymentErrorType: undefined,
  showPayPalModal: false,
  shouldReloadPayPal: false,
  ccPaymentInstructionId: undefined,
  cvcLength: defaultCvcLength,
  createAccountSelected: true,
  deletePaymentModal: { paymentDeletionReason: PaymentDeletionReason.GoingBack, isVisible: false },
  defaultPaymentPopup: undefined,
  openTray: undefined,
  fulfillmentTrayItem: undefined,
  selectedItem: undefined,
};

/** What is under way, by what it blocks. */
export function getActivity(state: CheckoutState, isCartLoading: boolean) {
  const isFrozen = state.isPlacingOrder || state.isDeletingPaymentInstructions || state.isResettingCheckout;
  const isCheckoutLoading = isFrozen || isCartLoading;
  const isAsking = state.deletePaymentModal.isVisible;
  const isBusy =
    state.isResettingCheckout ||
    isCartLoading ||
    state.isRemovingItem ||
    state.isAddingItem ||
    state.isReturningFromPayPal;
  const mustOrderWait =
    isCheckoutLoading || isBusy || state.isCartChanging || state.isPaymentSubmitted || isAsking;
  return {
    /** Address and payment ignore touches. */
    isFrozen,
    isCheckoutLoading,
    /** The question about the payment would otherwise wait for the spinner's end. */
    showsSpinner: isBusy && !isAsking,
    mustOrderWait,
  };
}

export const isPayPalApproved = (state: EnteredPayment) =>
  state.selectedPaymentOption === 'paypal' && !!state.payPalInfo;

/** Whether a new card or a PayPal approval would be lost by a change. Gift cards count only for some changes. */
export const hasEnteredPayment = (state: EnteredPayment) =>
  (state.selectedPaymentOption === 'credit card' && state.isPaymentValid) || isPayPalApproved(state);
