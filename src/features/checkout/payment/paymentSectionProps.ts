import type { Payment, PaymentInstruction } from '@client/contract/commerce/payment';
import type { Address } from '@client/contract/customer/address';
import type { RefObject } from 'react';
import type { FormField } from '@/ui/forms/FormField';
import type {
  CheckoutOrder,
  PaymentDeletionReason,
  PaymentOptionType,
  PayPalInfo,
} from '../common/checkoutTypes';
import type { PaymentErrorType } from '../common/paymentHelpers';

/** What is to be paid. */
export interface CartToPay {
  order: CheckoutOrder;
  hasRestrictedItems: boolean;
  hasHomeShippedItems: boolean;
  hasSameDayDeliveryItems: boolean;
  giftCardPayment: PaymentInstruction | undefined;
}

/** The way to pay that the shopper has chosen. */
export interface OptionChoice {
  selectedPaymentOption: PaymentOptionType | undefined;
  /** Goes through the payment gate itself. */
  selectPaymentOption: (option: PaymentOptionType | undefined) => void;
  checkoutPaymentErrorType: PaymentErrorType | undefined;
  clearPaymentError: () => void;
}

/** The default card of the wallet, and its security code. */
export interface StoredCardProps {
  enableStoredPayments: boolean;
  storedPaymentsLoaded: boolean;
  refetchWalletCards: () => void;
  cvcProps: CvcProps;
  setIsCvcValid: (isValid: boolean) => void;
}

export interface CvcProps {
  cvcField: FormField<string | undefined>;
  cvcLength: number;
  setCvcLength: (length: number) => void;
}

/** A typed card that has become a payment of the cart. */
export interface AcceptedCard {
  payment: Payment;
  billingAddress: Address;
  paymentInstructionId: string;
  /** As it was when the card was sent to pay its balance. */
  order: CheckoutOrder;
}

export interface NewCardProps {
  /** What the card form shows. It outlives the form, so that a press on "back" or a lost response costs nothing. */
  typedCard: RefObject<Payment>;
  /** The accepted card, until it is deleted. */
  newCard: Payment | undefined;
  acceptCard: (card: AcceptedCard) => void;
}

/** Reports to the checkout screen, which holds the whole state of the payment. */
export interface PaymentReports {
  /** Runs `action` at once, or after the shopper has agreed to lose the payment that they entered. */
  onUpdateInitiated: (action: () => void, reason: PaymentDeletionReason) => void;
  trackPaymentInfo: (paymentType: string, amount: number) => void;
  /** Called without arguments when the gift card was removed. */
  onGiftCardPaymentChange: (payment?: PaymentInstruction, billingAddress?: Address) => void;
}

export interface CheckoutPaymentSectionProps
  extends CartToPay,
    OptionChoice,
    StoredCardProps,
    NewCardProps,
    PaymentReports {
  paymentOptionsDisabled: boolean;
  giftCardDisabled: boolean;
  /** Draws a red border while no payment is chosen. */
  highlightMissingInformation?: boolean;
  payPalInfo: PayPalInfo | undefined;
  shouldReloadPayPal: boolean;
  /** Only holds back the PayPal banner. */
  isCheckoutLoading: boolean;
}
