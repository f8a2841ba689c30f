import type { PartialOrder } from '@client/contract/commerce/order';
import type { BaseOrderCreationRequest } from '@client/contract/commerce/orderCreationRequest';
import dayjs from 'dayjs';
import { useEffect } from 'react';
import { map, type Observable, of, tap } from 'rxjs';
import { calculateTimeRange, OrderFilter } from '@/core/analytics/orderItemHelpers';
import { APIClient } from '@/core/api/APIClient';
import { switchMapWithLoading } from '@/core/streams/switchMapWithLoading';
import { usePlainObservable } from '@/core/streams/usePlainObservable';
import { ToastService } from '@/core/toasts/ToastService';
import { usePagination } from '@/ui/screen/usePagination';

export type OrderHistoryItem = PartialOrder | BaseOrderCreationRequest;

const pastPeriods = [
  OrderFilter.FromHalfToOneYear,
  OrderFilter.FromOneToTwoYears,
  OrderFilter.FromTwoToFiveYears,
];

const loadOrderCreationRequests = (timePeriod$: Observable<OrderFilter>) =>
  timePeriod$.pipe(
    switchMapWithLoading((period) =>
      pastPeriods.includes(period)
        ? of([])
        : APIClient.orderCreationRequest
            .getOrderCreationRequests({ orderCreated: false })
            .pipe(map((response) => response.orderCreationRequests)),
    ),
  );

const useOrderCreationRequests = (timePeriod: OrderFilter) =>
  usePlainObservable(loadOrderCreationRequests, [timePeriod], { retryOnScreenFocus: false });

function useOrders(timePeriod: OrderFilter) {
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
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new period starts the list over
  useEffect(() => {
    loadNextPage(true);
  }, [timePeriod, loadNextPage]);
  const loadMore = () => {
    // The end of an empty list is always in view: a failed first page would be requested again and again.
    if (items.length > 0) loadNextPage();
  };
  return { orders: isPaginationReset ? [] : items, isLoading, totalItems, loadMore };
}

/** The orders of a period together with those that are still being created, newest first. */
export function useOrderHistory(timePeriod: OrderFilter) {
  const { orders, totalItems = 0, loadMore, isLoading: isLoadingOrders } = useOrders(timePeriod);
  const requests = useOrderCreationRequests(timePeriod);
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
