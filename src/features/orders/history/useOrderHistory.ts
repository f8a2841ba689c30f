import type { PartialOrder } from '@client/contract/commerce/order';
import type { BaseOrderCreationRequest } from '@client/contract/commerce/orderCreationRequest';
import dayjs from 'dayjs';
import { useCallback } from 'react';
import { map, of } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { calculateTimeRange, OrderFilter } from '@/core/orders/orderPeriods';
import { useLoaded } from '@/core/streams/useLoaded';
import { ToastService } from '@/core/toasts/ToastService';
import { usePagination } from '@/ui/screen/usePagination';

export type OrderHistoryItem = PartialOrder | BaseOrderCreationRequest;

const pastPeriods = [
  OrderFilter.FromHalfToOneYear,
  OrderFilter.FromOneToTwoYears,
  OrderFilter.FromTwoToFiveYears,
];

const loadOrderCreationRequests = (timePeriod: OrderFilter) =>
  pastPeriods.includes(timePeriod)
    ? of([])
    : APIClient.orderCreationRequest
        .getOrderCreationRequests({ orderCreated: false })
        .pipe(map((response) => response.orderCreationRequests));

function useOrders(timePeriod: OrderFilter) {
  const loadPage = useCallback(
    (range: { offset: number; pageSize: number }) =>
      APIClient.order
        .getOrders({ ...range, placedDateRange: calculateTimeRange(timePeriod) })
        .pipe(map(({ orders, paging }) => ({ items: orders, totalItems: paging.totalResults }))),
    [timePeriod],
  );
  return usePagination(loadPage, {
    getKey: ({ orderId }) => orderId,
    onFirstPageError: ToastService.showErrorToast,
  });
}

/** The orders of a period together with those that are still being created, newest first. */
export function useOrderHistory(timePeriod: OrderFilter) {
  const { items: orders, totalItems = 0, ...list } = useOrders(timePeriod);
  const requests = useLoaded(loadOrderCreationRequests, timePeriod);
  const isLoading = list.isLoading || requests.loading;
  const pending =
    isLoading && orders.length === 0
      ? []
      : (requests.data ?? []).filter(({ id }) => !orders.some(({ orderId }) => orderId === id));
  const entries: OrderHistoryItem[] = [...pending, ...orders].sort((a, b) =>
    dayjs(b.placedDate).diff(a.placedDate),
  );
  return { entries, count: totalItems + pending.length, isLoading, loadMore: list.loadNextPage };
}
