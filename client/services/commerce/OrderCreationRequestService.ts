import type { Observable } from 'rxjs';
import type {
  GetOrderCreationRequestsQuery,
  GetOrderCreationRequestsResponse,
  OrderCreationRequest,
} from '../../contract/commerce/orderCreationRequest';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { path } from '../path';
import { ServiceApi } from '../ServiceApi';

/** Placed orders on their way to the order management system. */
export class OrderCreationRequestService {
  private readonly api: ServiceApi;

  constructor(auth: AuthInterface) {
    this.api = new ServiceApi(auth, { authentication: 'required' });
  }

  getOrderCreationRequests(
    params: GetOrderCreationRequestsQuery,
  ): Observable<GetOrderCreationRequestsResponse> {
    return this.api.get('/user/orderCreationRequests', params);
  }

  getOrderCreationRequest(id: string): Observable<OrderCreationRequest> {
    return this.api.get(path`/user/orderCreationRequests/${id}`);
  }
}
