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
import { ServiceApi } from '../ServiceApi';

/** Same-day delivery, independent of the cart. */
export class DeliveryService {
  readonly getDeliveryCosts: () => Observable<VendorDeliveryCost[]>;
  private readonly api: ServiceApi;

  constructor(auth: AuthInterface, sharedRequests: { getDeliveryCosts?: boolean } = {}) {
    this.api = new ServiceApi(auth, { authentication: 'not-required' });
    this.getDeliveryCosts = optionallySharedRequest(sharedRequests.getDeliveryCosts, () =>
      this.api
        .get<DeliveryCostsResponse>('/delivery/costs')
        .pipe(map(({ deliveryCostsByVendor }) => deliveryCostsByVendor)),
    );
  }

  isDeliverable(zip: string): Observable<boolean> {
    return this.api
      .get<DeliveryZipCodeEligibility>(path`/delivery/eligibility/${zip}`)
      .pipe(map(({ IsDeliverable }) => IsDeliverable));
  }

  checkEligibility(request: DeliveryEligibilityInfoRequest) {
    return this.api.post<EligibilityResponse>('/delivery/eligibility', request);
  }

  /** Estimates delivery for the given products only. The cart's `estimate` includes the cart's items too. */
  estimate(request: DeliveryInfoRequest) {
    return this.api.post<DeliveryEstimate>('/delivery/estimate', request);
  }

  getStatus(orderId: string): Observable<DeliveryInfo> {
    return this.api.get(path`/delivery/status/${orderId}`, undefined, { authentication: 'required' });
  }

  verifyAddress(address: DeliveryAddress) {
    return this.api.post<AddressValidation>('/address/addressValidation', address);
  }
}
