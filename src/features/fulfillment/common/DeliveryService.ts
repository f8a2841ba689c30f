import type {
  DeliveryEstimate,
  DeliveryInfoRequestItem,
  EligibilityResponse,
} from '@client/contract/catalog/sameDayDelivery';
import { defer, map, type Observable } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';

interface DeliveryRequest {
  /** Without it the server uses the shopper's default address or store. */
  zipCode?: string;
  items: DeliveryInfoRequestItem[];
}

/** Whether, when and for how much products can be delivered the same day. */
export const DeliveryService = {
  isProductEligible: ({
    zipCode,
    ...item
  }: DeliveryInfoRequestItem & { zipCode: string }): Observable<boolean> =>
    DeliveryService.checkEligibility({ zipCode, items: [item] }).pipe(
      map(({ deliveryEligibleProducts: [product] }) => (product?.method.SDD?.availableQuantity ?? 0) > 0),
    ),

  checkEligibility: ({ zipCode, items }: DeliveryRequest): Observable<EligibilityResponse> =>
    defer(() => APIClient.delivery.checkEligibility({ zip: zipCode, items })),

  checkZipCodeEligibility: (zipCode: string): Observable<boolean> =>
    defer(() => APIClient.delivery.isDeliverable(zipCode)),

  /** Counts what the cart already holds. */
  estimate: ({ zipCode, items }: DeliveryRequest): Observable<DeliveryEstimate> =>
    defer(() => APIClient.cart.estimate({ zip: zipCode, items })),
};
