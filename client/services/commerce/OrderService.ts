import type { Observable } from 'rxjs';
import type {
  BaseOrderDetails,
  CancelOrderRequest,
  CancelOrderResponse,
  GetGuestOrderDetailsRequest,
  GetOrdersRequest,
  GetOrdersResponse,
  ObjectWithKrypto,
  OrderLookupParams,
} from '../../contract/commerce/order';
import { BadRequestError } from '../../contract/errors/typedErrors';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { decodeBase64, encodeBase64 } from '../../core/util/base64';
import { path } from '../path';
import { ServiceApi } from '../ServiceApi';

/** Placed orders: those of the user, and those that a guest can prove to be theirs. */
export class OrderService {
  private readonly api: ServiceApi;

  constructor(auth: AuthInterface) {
    this.api = new ServiceApi(auth, { authentication: 'required' });
  }

  getOrder(orderId: string): Observable<BaseOrderDetails> {
    return this.api.get(path`/user/orders/${orderId}`);
  }

  getOrders(params: GetOrdersRequest): Observable<GetOrdersResponse> {
    return this.api.get('/user/orders', params);
  }

  cancelOrder(request: CancelOrderRequest): Observable<CancelOrderResponse> {
    return this.api.post('/user/orders/cancel', request);
  }

  /** Emits the token for a shared link to the order. */
  orderLookup(lookup: OrderLookupParams): Observable<ObjectWithKrypto> {
    return this.api.post('/user/orders/lookup', lookup, { authentication: 'not-required' });
  }

  getOrderByLookup({ orderId, email, lastName }: OrderLookupParams): Observable<BaseOrderDetails> {
    const params = { orderId, email, lastName };
    return this.api.get('/orders', params, { authentication: 'not-required' });
  }

  /** For links in e-mails. */
  getOrderDetailsByAccessKey({ orderId, accessKey }: GetGuestOrderDetailsRequest) {
    return this.getGuestOrder('/user/orders/byAccessKey', { orderId, accessKey });
  }

  /** For legacy shared links, whose token only the server can read. */
  getOrderDetailsByOldAccessKey(krypto: string) {
    return this.getGuestOrder('/user/orders/byOldAccessKey', { krypto });
  }

  getOrderDetailsByKrypto(krypto: string) {
    return this.getGuestOrder('/user/orders/byKrypto', { krypto });
  }

  /** Builds the token of a shared link. Nothing is escaped, so a value with a comma can't be decoded. */
  encodeOrderLookupData({ orderId, email, lastName }: Partial<OrderLookupParams>): string {
    return encodeBase64([orderId, email, lastName].join(','));
  }

  /** Throws when the token doesn't hold all three values. */
  decodeOrderLookupData(krypto: string): OrderLookupParams {
    const [orderId, email, lastName, ...more] = readToken(krypto).split(',');
    if (!orderId || !email || !lastName || more.length > 0) {
      throw new BadRequestError({ message: 'Invalid or missing order information' });
    }
    return { orderId, email, lastName };
  }

  private getGuestOrder(url: string, data: unknown): Observable<BaseOrderDetails> {
    return this.api.post(url, data, { authentication: 'promote-to-guest' });
  }
}

/** Decodes a token. Links carry it unescaped, so URL parsers have turned each "+" into a space. */
function readToken(krypto: string): string {
  try {
    return decodeBase64(krypto.replaceAll(' ', '+'));
  } catch {
    return '';
  }
}
