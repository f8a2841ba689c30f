/*
 * Checks the payment details a user submits and puts the resulting payment in the cart. Each
 * payment type has its own branch, which either throws or returns a payment without id and
 * currency; addPayment then completes it and merges it with the payments already there. Amounts in
 * details and instructions are in dollars, while gift card balances and the balance due are in
 * cents. No money moves here: a gift card is only read, and a coming decline is only noted on the
 * payment.
 */
import type {
  NewPaymentInstruction,
  PaymentDetails,
  PaymentInstruction,
  VerifiableTokenizedCreditCard,
} from '@client/contract/commerce/payment';
import { PaymentMethod } from '@client/contract/commerce/paymentEnums';
import type { Address } from '@client/contract/customer/address';
import {
  GiftCardHasNoBalanceError,
  InvalidAddressError,
  InvalidCreditCardError,
  InvalidCreditCardExpirationDateError,
  NotFoundError,
  ValidationError,
} from '@client/contract/errors/typedErrors';
import { ApiError } from '../hosts/ApiError';
import { findAddress } from './addressBook';
import { brandOf, isDeclined, isSignedCardToken } from './cardTokens';
import type { World } from './createWorld';
import { giftCardBalance } from './giftCards';
import { toCents, toDollars } from './money';
import { newId } from './newId';
import type { User } from './User';
import { findCard, hasExpired, storeCard } from './wallet';

/** A payment held in the cart until the order is placed. */
export interface CartPayment {
  instruction: PaymentInstruction;
  /**
   * Absent for a PayPal payment while the address book has no PayPal address.
   */
  billingAddress?: Address;
  /**
   * The full number, kept because the instruction shows only its last four characters. It tells
   * whether the same card is used again.
   */
  giftCardNumber?: string;
  payPalEmail?: string;
  /** Whether the bank will decline it, which only shows when the order is placed. */
  isDeclined?: boolean;
}

/** With this payer id PayPal approves a payment that it declines later. */
export const declinedPayerId = 'DECLINED';

/**
 * Only the gift card branch of toPayment sets a number, so its presence identifies the type.
 */
export const isGiftCard = ({ giftCardNumber }: CartPayment) => giftCardNumber !== undefined;

/** Adds a payment to the cart, given the balance due in cents. */
export function addPayment(
  world: World,
  user: User,
  details: PaymentDetails,
  balanceDue: number,
): Omit<NewPaymentInstruction, 'orderId'> {
  const { cart } = user;
  // This throws for invalid details, so it has to come before the card is saved and the cart is
  // changed.
  const { instruction, ...payment } = toPayment(world, user, details, balanceDue);
  // Undefined means that saving was not requested, while false means that it was tried and failed.
  const saveSuccess =
    details.paymentType === 'Credit Card' && details.saveCard
      ? saveCard(world, user, details.creditCardToken as VerifiableTokenizedCreditCard, details)
      : undefined;
  // With gift card A and a credit card in the cart, adding gift card B leaves A and B. Adding
  // another credit card instead leaves A and the new card.
  const added: CartPayment = {
    instruction: { id: newId(world), currency: 'USD', ...instruction },
    ...payment,
  };
  // Several gift cards can be combined with one other payment for the rest. A new gift card invalidates that
  // one.
  cart.payments = [
    ...cart.payments.filter((other) => isGiftCard(other) && other.giftCardNumber !== payment.giftCardNumber),
    added,
  ];
  return { paymentInstruction: added.instruction, saveSuccess };
}

type NewPayment = Omit<CartPayment, 'instruction'> & {
  instruction: Omit<PaymentInstruction, 'id' | 'currency'>;
};

function toPayment(world: World, user: User, details: PaymentDetails, balanceDue: number): NewPayment {
  switch (details.paymentType) {
    case 'Wallet Card': {
      const card = findCard(user.wallet, details.cardId);
      if (!card) throw new ApiError(NotFoundError, 'This card is not in your wallet.');
      const { cardType, maskedPan, expirationDate, address } = card;
      // The wallet keeps month and year in one string with a slash between them.
      checkExpiration(world, ...(expirationDate.split('/') as [string, string]));
      checkSecurityCode(details.cvcNumber);
      // The billing address comes from the stored card, so this branch needs no lookup in the
      // address book.
      return {
        instruction: paymentBy(cardType, details.amount, maskedPan, address),
        billingAddress: address,
        isDeclined: isDeclined(card),
      };
    }
    case 'Credit Card': {
      const { creditCardToken, amount, expirationMonth, expirationYear } = details;
      const brand = brandOf(creditCardToken);
      // A token is refused if no brand can be derived from it, or if it carries a signature that
      // fails the check.
      if (!brand || ('signature' in creditCardToken && !isSignedCardToken(creditCardToken))) {
        throw new ApiError(InvalidCreditCardError, 'The card gateway knows nothing of this card.');
      }
      checkExpiration(world, expirationMonth, expirationYear);
      checkSecurityCode(details.cvcNumber);
      const billingAddress = getBillingAddress(user, details.billingAddressId);
      return {
        instruction: paymentBy(brand, amount, creditCardToken.maskedPan, billingAddress),
        billingAddress,
        isDeclined: isDeclined(creditCardToken),
      };
    }
    case 'Gift Card': {
      const { giftCardNumber, giftCardPin } = details;
      const billingAddress = getBillingAddress(user, details.billingAddressId);
      const balance = giftCardBalance(world, giftCardNumber, giftCardPin);
      if (balance === 0) throw new ApiError(GiftCardHasNoBalanceError, 'Nothing is left on this gift card.');
      // The same card again takes the place of its earlier payment.
      const earlier = user.cart.payments.find((payment) => payment.giftCardNumber === giftCardNumber);
      // The card's earlier payment is added back because the new one replaces it. With 50.00 on
      // the card, 30.00 due and 20.00 already paid by it, the new amount is 50.00 and nothing
      // remains. The card never pays more than its balance.
      const amount = Math.min(balance, balanceDue + toCents(earlier?.instruction.amount ?? 0));
      return {
        instruction: {
          ...paymentBy(PaymentMethod.GiftCard, toDollars(amount), giftCardNumber, billingAddress),
          remainingBalance: toDollars(balance - amount),
        },
        billingAddress,
        giftCardNumber,
      };
    }
    case 'PayPal': {
      const { amount, payPalEmail, payerId, billingAddressId, token, transactionId } = details;
      // A payment that was opened but not completed has undefined as its transaction, so a
      // transaction id sent for it doesn't match.
      if (world.payPalTransactions.get(token) !== transactionId) {
        throw new ApiError(NotFoundError, 'PayPal knows nothing of this transaction.');
      }
      // This instruction has no account, as there is no card number to mask. The payer's e-mail is
      // kept on the payment instead.
      return {
        instruction: { paymentMethod: PaymentMethod.PayPal, amount, billingAddressId },
        billingAddress: user.addressBook.addresses.find(({ isPayPalAddress }) => isPayPalAddress),
        payPalEmail,
        isDeclined: payerId === declinedPayerId,
      };
    }
    case 'ApplePay':
    case 'GooglePay': {
      const isApple = details.paymentType === 'ApplePay';
      const billingAddress = getBillingAddress(user, details.billingAddressId);
      // The two wallets describe the card in different fields. paymentBy keeps only the last four
      // characters, so a text like Visa 1234 ends up as the masked 1234.
      const account = isApple ? details.paymentMethod.displayName : details.cardDetails;
      const method = isApple ? PaymentMethod.ApplePay : PaymentMethod.GooglePay;
      return { instruction: paymentBy(method, details.amount, account, billingAddress), billingAddress };
    }
  }
}

const paymentBy = (paymentMethod: string, amount: number, account: string, { addressId }: Address) => ({
  paymentMethod,
  amount,
  account: `XXXXXXXXXXXX${account.slice(-4)}`,
  billingAddressId: addressId,
});

/** Returns whether the card could be stored. The payment is valid either way. */
function saveCard(
  world: World,
  { account, wallet, addressBook }: User,
  card: VerifiableTokenizedCreditCard,
  { nickName = '', billingAddressId }: { nickName?: string; billingAddressId: string },
): boolean {
  const address = findAddress(addressBook, billingAddressId);
  // A user without an account can pay by card but not save it.
  if (!account || !address) return false;
  try {
    storeCard(world, wallet, card, { nickName, address });
    return true;
  } catch (error) {
    // A refusal by the wallet must not stop the payment, so it becomes false. Other errors are
    // unexpected and pass through.
    if (error instanceof ApiError) return false;
    throw error;
  }
}

function getBillingAddress({ addressBook }: User, addressId: string): Address {
  const address = findAddress(addressBook, addressId);
  if (!address) throw new ApiError(InvalidAddressError, 'We do not know the billing address.');
  return address;
}

/** Throws for an expired card. */
function checkExpiration(world: World, month: string, year: string) {
  if (hasExpired(world, month, year)) {
    throw new ApiError(InvalidCreditCardExpirationDateError, 'This card has expired.');
  }
}

function checkSecurityCode(code: string) {
  // The code is checked as text, so leading zeros count: 012 passes and 12 does not.
  if (!/^\d{3,4}$/.test(code))
    throw new ApiError(ValidationError, 'A security code has three or four digits.');
}
