import type { Payment, PaymentInstruction } from '@client/contract/commerce/payment';
import type { Address } from '@client/contract/customer/address';
import type { FormField } from '@/ui/forms/FormField';
import type {
  CheckoutOrder,
  PaymentDeletionReason,
  PaymentOptionType,
  PayPalInfo,
} from '../common/checkoutTypes';
import type { PaymentErrorType } from '../common/paymentHelpers';

/** The security code of the stored card. */
export interface CvcProps {
  cvcField: FormField<string | undefined>;
  cvcLength: number;
  setCvcLength: (length: number) => void;
}

/** The checkout screen holds the whole state of the payment; the section changes it only through these callbacks. */
export interface CheckoutPaymentSectionProps {
  order: CheckoutOrder;
  hasRestrictedItems: boolean;
  hasHomeShippedItems: boolean;
  hasSameDayDeliveryItems: boolean;
  /** Runs `action` at once, or after the shopper has agreed to lose the payment that they entered. */
  onUpdateInitiated: (action: () => void, reason: PaymentDeletionReason) => void;
  trackPaymentInfo: (paymentType: string, amount: number) => void;

  selectedPaymentOption: PaymentOptionType | undefined;
  /** Goes through the payment gate itself. */
  selectPaymentOption: (option: PaymentOptionType | undefined) => void;
  paymentOptionsDisabled: boolean;
  /** Draws a red border while no payment is chosen. */
  highlightMissingInformation?: boolean;
  checkoutPaymentErrorType: PaymentErrorType | undefined;
  clearPaymentError: () => void;

  giftCardDisabled: boolean;
  giftCardPayment: PaymentInstruction | undefined;
  /** Called without arguments when the gift card was removed. */
  onGiftCardPaymentChange: (payment?: PaymentInstruction, billingAddress?: Address) => void;

  payPalInfo: PayPalInfo | undefined;
  shouldReloadPayPal: boolean;
  /** Only holds back the PayPal banner. */
  isCheckoutLoading: boolean;

  enableStoredPayments: boolean;
  storedPaymentsLoaded: boolean;
  refetchWalletCards: () => void;
  cvcProps: CvcProps;
  setIsCvcValid: (isValid: boolean) => void;

  /** The card that the shopper typed. */
  localCreditCardPayment: Payment;
  setLocalCreditCardPayment: (payment: Payment) => void;
  /** The typed card is complete and valid. */
  isPaymentValid: boolean;
  setIsPaymentValid: (isValid: boolean) => void;
  creditCardBillingAddressId: string | undefined;
  setCreditCardBillingAddress: (address: Address | undefined) => void;
  setCcPaymentInstructionId: (id: string) => void;
}
