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
import type { AuthInterface } from '../../core/identity/AuthInterface';
import type { CartWatcherService } from '../../core/identity/CartWatcherService';
import { optionallySharedRequest } from '../../core/streams/optionallySharedRequest';
import { path } from '../path';
import { ServiceApi } from '../ServiceApi';
import type { CreditCardService } from './CreditCardService';
import { sanitizeToken, type TokenizedCreditCard } from './sanitizeToken';

/** Pays for the cart and places the order. Unlike the cart's own requests, these are not queued. */
export class CheckoutService {
  readonly getPaymentInstructions: () => Observable<PaymentInstructions>;
  private readonly api: ServiceApi;

  constructor(
    auth: AuthInterface,
    private readonly creditCard: Pick<CreditCardService, 'tokenizeCard'>,
    private readonly cartWatcher: Pick<CartWatcherService, 'watch' | 'endOrder'>,
    sharedRequests: { getPaymentInstructions?: boolean } = {},
  ) {
    this.api = new ServiceApi(auth, { authentication: 'required' });
    this.getPaymentInstructions = optionallySharedRequest(sharedRequests.getPaymentInstructions, () =>
      this.cartWatcher.watch(this.api.get('/cart/paymentInstruction')),
    );
  }

  addPaymentInstruction(paymentDetails: PaymentDetails) {
    return this.cartWatcher.watch(
      this.api.post<NewPaymentInstruction>('/cart/paymentInstruction', {
        paymentInstruction: { paymentDetails },
      }),
    );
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
    return this.cartWatcher.watch(this.api.put<UpdateCartItemResponse>('/cart/paymentInstruction', update));
  }

  deletePaymentInstruction(paymentInstructionId: string) {
    return this.cartWatcher.watch(
      this.api.delete<UpdateCartItemResponse>(path`/cart/paymentInstruction/${paymentInstructionId}`),
    );
  }

  deletePaymentInstructions() {
    return this.cartWatcher.watch(this.api.delete<UpdateCartItemResponse>('/cart/paymentInstruction'));
  }

  /** Orders the cart with the payments that were added to it. The next cart is a new order. */
  placeOrder(): Observable<OrderCreationRequestId> {
    return this.cartWatcher.endOrder(this.api.post('/user/orders'));
  }
}
