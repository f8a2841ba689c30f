import type { Observable } from 'rxjs';
import type {
  GetOrderCreationRequestsQuery,
  GetOrderCreationRequestsResponse,
  OrderCreationRequest,
} from '../../contract/commerce/orderCreationRequest';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { path } from '../path';
import { requestBody } from '../requestBody';

const REQUIRED = { authentication: 'required' } as const;

/** Placed orders on their way to the order management system. */
export class OrderCreationRequestService {
  constructor(private readonly auth: AuthInterface) {}

  getOrderCreationRequests(
    params: GetOrderCreationRequestsQuery,
  ): Observable<GetOrderCreationRequestsResponse> {
    return requestBody(
      this.auth,
      () => ({ method: 'GET', url: '/user/orderCreationRequests', params }),
      REQUIRED,
    );
  }

  getOrderCreationRequest(id: string): Observable<OrderCreationRequest> {
    return requestBody(
      this.auth,
      () => ({ method: 'GET', url: path`/user/orderCreationRequests/${id}` }),
      REQUIRED,
    );
  }
}
