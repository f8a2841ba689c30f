import type { Observable } from 'rxjs';
import type { DealsRequest, DealsResponse } from '../../contract/content/deal';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { ServiceApi } from '../ServiceApi';

/** The coupons, rebates and other offers of one deals page. */
export class DealService {
  private readonly api: ServiceApi;

  constructor(auth: AuthInterface) {
    this.api = new ServiceApi(auth, { authentication: 'not-required', retryIfDifferentUser: true });
  }

  getDeals(params: DealsRequest): Observable<DealsResponse> {
    return this.api.get('/deals', params);
  }
}
