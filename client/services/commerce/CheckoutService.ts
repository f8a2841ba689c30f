import { type Observable, switchMap } from 'rxjs';
import type { UpdateCartItemResponse } from '../../contract/commerce/cart';
import type { OrderCreationRequestId } from '../../contract/commerce/orderCreationRequest';
import type {
  AddApplePayPaymentParams,
  AddCreditCardPaymentParams,
  AddGiftCardPaymentParams,
  AddGooglePayPaymentParams,
  AddPayPalPaymentParams,
  AddWalletCardPaymentParams,
  NewPaymentInstruction,
  PaymentDetails,
  PaymentInstructions,
  UpdatePaymentInstructionRequest,
} from '../../contract/commerce/payment';
import { BadStateError } from '../../contract/errors/typedErrors';
import type { HttpConfig } from '../../contract/registry/http';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import type { CartWatcherService } from '../../core/identity/CartWatcherService';
import { optionallySharedRequest } from '../../core/streams/optionallySharedRequest';
import { path } from '../path';
import { requestBody } from '../requestBody';
import type { CreditCardService } from './CreditCardService';
import { sanitizeToken, type TokenizedCreditCard } from './sanitizeToken';

const REQUIRED = { authentication: 'required' } as const;

/** Pays for the cart and places the order. Unlike the cart's own requests, these are not queued. */
export class CheckoutService {
  readonly getPaymentInstructions: () => Observable<PaymentInstructions>;

  constructor(
    private readonly auth: AuthInterface,
    private readonly creditCard: Pick<CreditCardService, 'tokenizeCard'>,
    private readonly cartWatcher: Pick<CartWatcherService, 'watch' | 'endOrder'>,
    sharedRequests: { getPaymentInstructions?: boolean } = {},
  ) {
    this.getPaymentInstructions = optionallySharedRequest(sharedRequests.getPaymentInstructions, () =>
      this.send(() => ({ method: 'GET', url: '/cart/paymentInstruction' })),
    );
  }

  addPaymentInstruction(paymentDetails: PaymentDetails) {
    return this.send<NewPaymentInstruction>(() => ({
      method: 'POST',
      url: '/cart/paymentInstruction',
      data: { paymentInstruction: { paymentDetails } },
    }));
  }

  addWalletPayment({ amount, walletCardId, ccCVC }: AddWalletCardPaymentParams) {
    return this.addPaymentInstruction({
      paymentType: 'Wallet Card',
      amount,
      cardId: walletCardId,
      cvcNumber: ccCVC,
    });
  }

  /** Sends the card to the gateway and only its token to the API. Throws unless the expiry is "MM/YY". */
  addCreditCardPayment({ payment, amount, addressId, saveCard, nickName = '' }: AddCreditCardPaymentParams) {
    const [expirationMonth, year] = payment.expireDate.split('/');
    if (!expirationMonth || !year) {
      throw new BadStateError({ message: 'Format of payment.expireDate should be MM/YY.' });
    }
    const expirationYear = `20${year}`;
    return this.creditCard
      .tokenizeCard({
        number: payment.account,
        expirationMonth: String(Number(expirationMonth)),
        expirationYear,
      })
      .pipe(
        switchMap((token) =>
          this.addPaymentInstruction({
            paymentType: 'Credit Card',
            billingAddressId: addressId,
            amount,
            creditCardToken: sanitizeToken(token),
            cvcNumber: payment.ccCVC,
            expirationMonth,
            expirationYear,
            nickName: saveCard ? nickName : undefined,
            saveCard,
          }),
        ),
      );
  }

  /** Adds a card that the gateway has already tokenized. */
  addCreditCardPaymentViaCybersourceToken({
    token,
    cvc,
    expirationMonth,
    expirationYear,
    amount,
    addressId,
  }: {
    token: TokenizedCreditCard;
    cvc: string;
    expirationMonth: string;
    /** Four digits. */
    expirationYear: string;
    amount: number;
    addressId: string;
  }) {
    return this.addPaymentInstruction({
      paymentType: 'Credit Card',
      billingAddressId: addressId,
      amount,
      creditCardToken: sanitizeToken(token),
      cvcNumber: cvc,
      expirationMonth: expirationMonth.padStart(2, '0'),
      expirationYear,
    });
  }

  addApplePayPayment({ addressId, ...details }: AddApplePayPaymentParams) {
    return this.addPaymentInstruction({ paymentType: 'ApplePay', billingAddressId: addressId, ...details });
  }

  addGooglePayPayment({ addressId, ...details }: AddGooglePayPaymentParams) {
    return this.addPaymentInstruction({ paymentType: 'GooglePay', billingAddressId: addressId, ...details });
  }

  addPayPalPayment({ addressId, ...details }: AddPayPalPaymentParams) {
    return this.addPaymentInstruction({ paymentType: 'PayPal', billingAddressId: addressId, ...details });
  }

  /** The server charges the gift card as much as it can. */
  addGiftCardPayment({ addressId, ...details }: AddGiftCardPaymentParams) {
    return this.addPaymentInstruction({ paymentType: 'Gift Card', billingAddressId: addressId, ...details });
  }

  updatePaymentInstructions(update: UpdatePaymentInstructionRequest) {
    return this.send<UpdateCartItemResponse>(() => ({
      method: 'PUT',
      url: '/cart/paymentInstruction',
      data: update,
    }));
  }

  deletePaymentInstruction(paymentInstructionId: string) {
    return this.send<UpdateCartItemResponse>(() => ({
      method: 'DELETE',
      url: path`/cart/paymentInstruction/${paymentInstructionId}`,
    }));
  }

  deletePaymentInstructions() {
    return this.send<UpdateCartItemResponse>(() => ({ method: 'DELETE', url: '/cart/paymentInstruction' }));
  }

  /** Orders the cart with the payments that were added to it. The next cart is a new order. */
  placeOrder(): Observable<OrderCreationRequestId> {
    return this.cartWatcher.endOrder(
      requestBody<OrderCreationRequestId>(
        this.auth,
        () => ({ method: 'POST', url: '/user/orders' }),
        REQUIRED,
      ),
    );
  }

  private send<Body extends { orderId: string }>(describe: () => HttpConfig) {
    return this.cartWatcher.watch(requestBody<Body>(this.auth, describe, REQUIRED));
  }
}
