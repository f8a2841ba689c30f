import type { Observable } from 'rxjs';
import type { DealsRequest, DealsResponse } from '../../contract/content/deal';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { requestBody } from '../requestBody';

/** The coupons, rebates and other offers of one deals page. */
export class DealService {
  constructor(private readonly auth: AuthInterface) {}

  getDeals(params: DealsRequest): Observable<DealsResponse> {
    return requestBody(this.auth, () => ({ method: 'GET', url: '/deals', params }), {
      authentication: 'not-required',
    });
  }
}
