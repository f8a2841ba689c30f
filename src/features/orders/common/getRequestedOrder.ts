import { NotFoundError } from '@client/contract/errors/typedErrors';
import { catchError, type Observable } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import type { OrderInfo } from './orderInfo';

/** Loads an order creation request, or the order of the same id if the request has become one meanwhile. */
export const getRequestedOrder = (requestId: string): Observable<OrderInfo> =>
  APIClient.orderCreationRequest.getOrderCreationRequest(requestId).pipe(
    catchError((error) => {
      if (error instanceof NotFoundError) return APIClient.order.getOrder(requestId);
      throw error;
    }),
  );
