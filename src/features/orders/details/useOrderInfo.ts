import { useState } from 'react';
import type { Observable } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { useUserProfile } from '@/core/api/useUserProfile';
import type { RouteParams } from '@/core/navigation/routeParams';
import { combine } from '@/core/streams/combine';
import { switchMapWithLoading } from '@/core/streams/switchMapWithLoading';
import { usePlainObservable } from '@/core/streams/usePlainObservable';
import { getRequestedOrder } from '../common/getRequestedOrder';
import type { OrderInfo } from '../common/orderInfo';

type OrderDetailsParams = RouteParams['OrderDetails'];

function getOrder({
  orderCreationRequestId: requestId,
  orderId,
  validationMap,
  krypto,
  isLegacyLink,
  lookupParams,
}: OrderDetailsParams): Observable<OrderInfo> {
  const { order } = APIClient;
  if (requestId) return getRequestedOrder(requestId);
  if (orderId && validationMap)
    return order.getOrderDetailsByAccessKey({ orderId, accessKey: validationMap });
  if (orderId) return order.getOrder(orderId);
  if (krypto && isLegacyLink) return order.getOrderDetailsByOldAccessKey(krypto);
  if (krypto) return order.getOrderByLookup(order.decodeOrderLookupData(krypto));
  if (lookupParams) return order.getOrderByLookup(lookupParams);
  throw new Error('No parameters provided in order to retrieve the order');
}

const loadOrderInfo = (
  params$: Observable<OrderDetailsParams>,
  userId$: Observable<string | undefined>,
  reloads$: Observable<number>,
) =>
  combine({ params: params$, userId: userId$, reloads: reloads$ }).pipe(
    switchMapWithLoading(({ params }) => getOrder(params)),
  );

/**
 * Loads the order that the params name, in whichever way they name it, and again for another user: a session may end while
 * it is open, which gives up the request, and it may be somebody else who then signs in.
 */
export function useOrderInfo(params: OrderDetailsParams) {
  const [reloads, setReloads] = useState(0);
  const userId = useUserProfile()?.userId;
  const { data, loading, error } = usePlainObservable(loadOrderInfo, [params, userId, reloads], {
    retryOnScreenFocus: false,
  });
  return { orderInfo: data, loading, error, reloadOrderInfo: () => setReloads((count) => count + 1) };
}
