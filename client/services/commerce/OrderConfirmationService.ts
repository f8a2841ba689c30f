import { catchError, map, type Observable } from 'rxjs';
import type { BaseOrderDetails } from '../../contract/commerce/order';
import type { OrderCreationRequest } from '../../contract/commerce/orderCreationRequest';
import { NotFoundError } from '../../contract/errors/typedErrors';
import type { OrderCreationRequestService } from './OrderCreationRequestService';
import type { OrderService } from './OrderService';

export type OrderConfirmationData =
  | { type: 'order'; order: BaseOrderDetails }
  | { type: 'order-creation-request'; orderCreationRequest: OrderCreationRequest };

/** The confirmation of an order just placed, whether it is still a request or already an order. */
export class OrderConfirmationService {
  constructor(
    private readonly orderService: Pick<OrderService, 'getOrder'>,
    private readonly orderCreationRequestService: Pick<
      OrderCreationRequestService,
      'getOrderCreationRequest'
    >,
  ) {}

  /** `id` is the ordered cart's id, which the order and its creation request share. */
  getOrderConfirmationData(id: string): Observable<OrderConfirmationData> {
    return this.orderService.getOrder(id).pipe(
      map((order) => ({ type: 'order' as const, order })),
      catchError((failure: unknown) => {
        if (!(failure instanceof NotFoundError)) throw failure;
        return this.orderCreationRequestService.getOrderCreationRequest(id).pipe(
          map((orderCreationRequest) => ({
            type: 'order-creation-request' as const,
            orderCreationRequest,
          })),
        );
      }),
    );
  }
}
