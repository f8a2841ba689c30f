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
import { ServiceApi } from '../ServiceApi';

/** The server's side of a PayPal payment. The methods are in call order. */
export class PayPalService {
  private readonly api: ServiceApi;

  constructor(auth: AuthInterface) {
    this.api = new ServiceApi(auth, { authentication: 'required' });
  }

  /** Fetches the token that identifies the payment on PayPal's pages. */
  getPayPalToken(request: PayPalGetTokenRequest): Observable<string> {
    return this.api.post<PayPalGetTokenResponse>('/paypal/token', request).pipe(map(({ token }) => token));
  }

  /** Called after the user has approved the payment. */
  returnFromPayPal(request: PayPalReturnRequest) {
    return this.api.post<PayPalReturnResponse>('/paypal/return', request);
  }

  /** Called when the order is placed. Emits the transaction id needed to add the payment. */
  payPalExpressCheckout(request: PayPalExpressCheckoutRequest): Observable<string> {
    return this.api
      .post<PayPalExpressCheckoutResponse>('/paypal/expressCheckout', request)
      .pipe(map(({ transactionId }) => transactionId));
  }
}
