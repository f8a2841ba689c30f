import { map, type Observable } from 'rxjs';
import type {
  PayPalExpressCheckoutRequest,
  PayPalExpressCheckoutResponse,
  PayPalGetTokenRequest,
  PayPalGetTokenResponse,
  PayPalReturnRequest,
  PayPalReturnResponse,
} from '../../contract/commerce/payment';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { requestBody } from '../requestBody';

/** The server's side of a PayPal payment, in the order in which it is called. */
export class PayPalService {
  constructor(private readonly auth: AuthInterface) {}

  /** The token that follows the user through PayPal's pages. */
  getPayPalToken(request: PayPalGetTokenRequest): Observable<string> {
    return this.post<PayPalGetTokenResponse>('/paypal/token', request).pipe(map(({ token }) => token));
  }

  /** After the user has approved the payment. */
  returnFromPayPal(request: PayPalReturnRequest) {
    return this.post<PayPalReturnResponse>('/paypal/return', request);
  }

  /** When the order is placed: the id of the transaction, which the payment is added with. */
  payPalExpressCheckout(request: PayPalExpressCheckoutRequest): Observable<string> {
    return this.post<PayPalExpressCheckoutResponse>('/paypal/expressCheckout', request).pipe(
      map(({ transactionId }) => transactionId),
    );
  }

  private post<Body>(url: string, data: unknown) {
    return requestBody<Body>(this.auth, () => ({ method: 'POST', url, data }), {
      authentication: 'required',
    });
  }
}
