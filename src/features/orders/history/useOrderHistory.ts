import type { PartialOrder } from '@client/contract/commerce/order';
import type { BaseOrderCreationRequest } from '@client/contract/commerce/orderCreationRequest';
import dayjs from 'dayjs';
import { useEffect } from 'react';
import { map, type Observable, of, scan, tap } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { calculateTimeRange, OrderFilter } from '@/core/orders/orderPeriods';
import { combine } from '@/core/streams/combine';
import { switchMapWithLoading } from '@/core/streams/switchMapWithLoading';
import { usePlainObservable } from '@/core/streams/usePlainObservable';
import { longReturns$ } from '@/core/streams/useRestartOnFocus';
import { useValueObservable } from '@/core/streams/useValueObservable';
import { ToastService } from '@/core/toasts/ToastService';
import { usePagination } from '@/ui/screen/usePagination';

export type OrderHistoryItem = PartialOrder | BaseOrderCreationRequest;

const pastPeriods = [
  OrderFilter.FromHalfToOneYear,
  OrderFilter.FromOneToTwoYears,
  OrderFilter.FromTwoToFiveYears,
];

const loadOrderCreationRequests = (timePeriod$: Observable<OrderFilter>, returns$: Observable<number>) =>
  combine({ timePeriod: timePeriod$, returns: returns$ }).pipe(
    switchMapWithLoading(({ timePeriod }) =>
      pastPeriods.includes(timePeriod)
        ? of([])
        : APIClient.orderCreationRequest
            .getOrderCreationRequests({ orderCreated: false })
            .pipe(map((response) => response.orderCreationRequests)),
    ),
  );

const useOrderCreationRequests = (timePeriod: OrderFilter, returns: number) =>
  usePlainObservable(loadOrderCreationRequests, [timePeriod, returns], { retryOnScreenFocus: false });

function useOrders(timePeriod: OrderFilter, returns: number) {
  const { items, isLoading, isPaginationReset, totalItems, loadNextPage } = usePagination<PartialOrder>(
    (range) =>
      APIClient.order.getOrders({ ...range, placedDateRange: calculateTimeRange(timePeriod) }).pipe(
        map(({ orders, paging }) => ({ items: orders, totalItems: paging.totalResults })),
        tap({
          error: (error) => {
            // Without the toast, the empty list would claim that there are no orders.
            if (range.offset === 0) ToastService.showErrorToast(error);
          },
        }),
      ),
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new period or a return starts the list over
  useEffect(() => {
    loadNextPage(true);
  }, [timePeriod, returns, loadNextPage]);
  const loadMore = () => {
    // The end of an empty list is always in view: a failed first page would be requested again and again.
    if (items.length > 0) loadNextPage();
  };
  return { orders: isPaginationReset ? [] : items, isLoading, totalItems, loadMore };
}

const countReturns = () => longReturns$.pipe(scan((count) => count + 1, 0));

/** The orders of a period together with those that are still being created, newest first. */
export function useOrderHistory(timePeriod: OrderFilter) {
  const returns = useValueObservable(countReturns, [], 0);
  const { orders, totalItems = 0, loadMore, isLoading: isLoadingOrders } = useOrders(timePeriod, returns);
  const requests = useOrderCreationRequests(timePeriod, returns);
  const isLoading = isLoadingOrders || requests.loading;
  const pending =
    isLoading && orders.length === 0
      ? []
      : (requests.data ?? []).filter(({ id }) => !orders.some(({ orderId }) => orderId === id));
  const entries: OrderHistoryItem[] = [...pending, ...orders].sort((a, b) =>
    dayjs(b.placedDate).diff(a.placedDate),
  );
  return { entries, count: totalItems + pending.length, isLoading, loadMore };
}
