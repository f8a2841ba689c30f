import type { PartialOrder } from '@client/contract/commerce/order';
import type { BaseOrderCreationRequest } from '@client/contract/commerce/orderCreationRequest';
import dayjs from 'dayjs';
import { useCallback, useMemo } from 'react';
import { map, of } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { calculateTimeRange, OrderFilter } from '@/core/orders/orderPeriods';
import { keepFresh } from '@/core/streams/keepFresh';
import { useLoaded } from '@/core/streams/useLoaded';
import { useValueObservable } from '@/core/streams/useValueObservable';
import { ToastService } from '@/core/toasts/ToastService';
import { usePagedList } from '@/ui/screen/usePagedList';

export type OrderHistoryItem = PartialOrder | BaseOrderCreationRequest;

const pastPeriods = [
  OrderFilter.FromHalfToOneYear,
  OrderFilter.FromOneToTwoYears,
  OrderFilter.FromTwoToFiveYears,
];

const loadOrderCreationRequests = ({ timePeriod }: { timePeriod: OrderFilter }) =>
  pastPeriods.includes(timePeriod)
    ? of([])
    : APIClient.orderCreationRequest
        .getOrderCreationRequests({ orderCreated: false })
        .pipe(map((response) => response.orderCreationRequests));

const useOrderCreationRequests = (timePeriod: OrderFilter, returns: number) =>
  useLoaded(
    loadOrderCreationRequests,
    useMemo(() => ({ timePeriod, returns }), [timePeriod, returns]),
  );

function useOrders(timePeriod: OrderFilter, returns: number) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: a return starts the list over too
  const loadPage = useCallback(
    (range: { offset: number; pageSize: number }) =>
      APIClient.order
        .getOrders({ ...range, placedDateRange: calculateTimeRange(timePeriod) })
        .pipe(map(({ orders, paging }) => ({ items: orders, totalItems: paging.totalResults }))),
    [timePeriod, returns],
  );
  return usePagedList(loadPage, { onFirstPageError: ToastService.showErrorToast });
}

/** The list starts over, and loses the shopper's place, only when it is old: not after each gap in the connection. */
function countReturns() {
  let count = 0;
  return keepFresh(() => of(count++));
}

/** The orders of a period together with those that are still being created, newest first. */
export function useOrderHistory(timePeriod: OrderFilter) {
  const returns = useValueObservable(countReturns, [], 0);
  const { items: orders, totalItems = 0, loadMore, ...list } = useOrders(timePeriod, returns);
  const requests = useOrderCreationRequests(timePeriod, returns);
  const isLoading = list.isLoading || requests.loading;
  const pending =
    isLoading && orders.length === 0
      ? []
      : (requests.data ?? []).filter(({ id }) => !orders.some(({ orderId }) => orderId === id));
  const entries: OrderHistoryItem[] = [...pending, ...orders].sort((a, b) =>
    dayjs(b.placedDate).diff(a.placedDate),
  );
  // Whoever has just placed their first order has none but the pending one.
  const hasFailed = list.hasFailed || (!isLoading && orders.length === 0 && !!requests.error);
  const count = totalItems + pending.length;
  return { entries, count, isLoading, hasFailed, error: requests.error, loadMore };
}
