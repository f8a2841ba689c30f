import { map, type Observable } from 'rxjs';
import type {
  DeliveryCostsResponse,
  DeliveryEligibilityInfoRequest,
  DeliveryEstimate,
  DeliveryInfo,
  DeliveryInfoRequest,
  DeliveryZipCodeEligibility,
  EligibilityResponse,
  VendorDeliveryCost,
} from '../../contract/catalog/sameDayDelivery';
import type { AddressValidation, DeliveryAddress } from '../../contract/commerce/deliveryEngine';
import type { AuthInterface } from '../../core/identity/AuthInterface';
import { optionallySharedRequest } from '../../core/streams/optionallySharedRequest';
import { path } from '../path';
import { requestBody } from '../requestBody';

const FOR_ANYONE = { authentication: 'not-required' } as const;

/** Same-day delivery, independent of the cart. */
export class DeliveryService {
  readonly getDeliveryCosts: () => Observable<VendorDeliveryCost[]>;

  constructor(
    private readonly auth: AuthInterface,
    sharedRequests: { getDeliveryCosts?: boolean } = {},
  ) {
    this.getDeliveryCosts = optionallySharedRequest(sharedRequests.getDeliveryCosts, () =>
      requestBody<DeliveryCostsResponse>(
        auth,
        () => ({ method: 'GET', url: '/delivery/costs' }),
        FOR_ANYONE,
      ).pipe(map(({ deliveryCostsByVendor }) => deliveryCostsByVendor)),
    );
  }

  isDeliverable(zip: string): Observable<boolean> {
    return requestBody<DeliveryZipCodeEligibility>(
      this.auth,
      () => ({ method: 'GET', url: path`/delivery/eligibility/${zip}` }),
      FOR_ANYONE,
    ).pipe(map(({ IsDeliverable }) => IsDeliverable));
  }

  checkEligibility(request: DeliveryEligibilityInfoRequest) {
    return this.post<EligibilityResponse>('/delivery/eligibility', request);
  }

  /** Estimates delivery for the given products only. The cart's `estimate` includes the cart's items too. */
  estimate(request: DeliveryInfoRequest) {
    return this.post<DeliveryEstimate>('/delivery/estimate', request);
  }

  getStatus(orderId: string): Observable<DeliveryInfo> {
    return requestBody(this.auth, () => ({ method: 'GET', url: path`/delivery/status/${orderId}` }), {
      authentication: 'required',
    });
  }

  verifyAddress(address: DeliveryAddress) {
    return this.post<AddressValidation>('/address/addressValidation', address);
  }

  private post<Body>(url: string, data: unknown) {
    return requestBody<Body>(this.auth, () => ({ method: 'POST', url, data }), FOR_ANYONE);
  }
}
