/*
 * Finds the order to follow on the home screen. For each changed list of dismissals it fetches
 * open requests and orders together, merges them into one list by time, and takes the first id
 * that is not dismissed. The ids of the whole list are reported before that choice, so that
 * dismissals can be cleaned up against them. Details and pickup stores are then loaded for the
 * chosen one only. Lists of dismissals are compared by value, so an equal list in a new array
 * starts no reload.
 */
import type { PartialOrder } from '@client/contract/commerce/order';
import type { BaseOrderCreationRequest } from '@client/contract/commerce/orderCreationRequest';
import { finalizedOrderStatusLabels } from '@client/contract/commerce/orderEnums';
import type { Store } from '@client/contract/vehicles/store';
import { isEqual } from '@client/core/util/isEqual';
import dayjs from 'dayjs';
import { distinctUntilChanged, forkJoin, map, type Observable, of, switchMap, tap } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { logger } from '@/core/api/logger';
import { calculateTimeRange, OrderFilter } from '@/core/orders/orderPeriods';
import { getRequestedOrder } from '@/features/orders/common/getRequestedOrder';
import type { OrderInfo } from '@/features/orders/common/orderInfo';

/**
 * Only the first page is requested. Sorted by last update, it holds the most recently updated
 * orders.
 */
const PAGE_SIZE = 50;
/** How long a finished order is still shown. */
const RECENT_UPDATE_DAYS = 7;

type OrderEntities = { orderCreationRequests: BaseOrderCreationRequest[]; orders: PartialOrder[] };
/**
 * The common form of requests and orders. The time is in milliseconds, from the placed date of a
 * request or the last update of an order, and isRequest decides which call loads the details.
 */
type Candidate = { id: string; time: number; isRequest: boolean };
type TrackedOrder = { orderInfo?: OrderInfo; stores: Store[] };

const isOrderUpdatedRecently = ({ lastUpdateDate }: PartialOrder) =>
  dayjs(lastUpdateDate).isAfter(dayjs().subtract(RECENT_UPDATE_DAYS, 'day'));

/**
 * A finalized order last updated 3 days ago is kept, and one updated 8 days ago is dropped. An
 * order that is not finalized is kept however old its last update is.
 */
const isTracked = (order: PartialOrder) =>
  !finalizedOrderStatusLabels.includes(order.orderStatus) || isOrderUpdatedRecently(order);

const getOrders = () =>
  APIClient.order
    .getOrders({
      placedDateRange: calculateTimeRange(OrderFilter.PastTwoMonths),
      sortBy: { field: 'lastUpdateDate', descending: true },
      offset: 0,
      pageSize: PAGE_SIZE,
    })
    .pipe(map(({ orders }) => orders.filter(isTracked)));

/**
 * Waits for both calls and fails if either does. A request whose id is also among the tracked
 * orders is dropped, so that one purchase is not listed twice.
 */
const getOrderEntities = (): Observable<OrderEntities> =>
  forkJoin([
    APIClient.orderCreationRequest.getOrderCreationRequests({ orderCreated: false }),
    getOrders(),
  ]).pipe(
    map(([{ orderCreationRequests }, orders]) => ({
      orderCreationRequests: orderCreationRequests.filter(
        ({ id }) => !orders.some(({ orderId }) => orderId === id),
      ),
      orders,
    })),
  );

/** Lists requests and orders newest first; of two with the same time, the request comes first. */
const listCandidates = ({ orderCreationRequests, orders }: OrderEntities): Candidate[] =>
  [
    ...orderCreationRequests.map(({ id, placedDate }) => ({
      id,
      time: dayjs(placedDate).valueOf(),
      isRequest: true,
    })),
    ...orders.map(({ orderId, lastUpdateDate }) => ({
      id: orderId,
      time: dayjs(lastUpdateDate).valueOf(),
      isRequest: false,
    })),
  ].sort((first, second) => second.time - first.time);

function getDetails(candidate: Candidate | undefined): Observable<OrderInfo | undefined> {
  // No candidate is left when there are none or all are dismissed. Emitting undefined, rather than
  // nothing, lets the reload flag be reset and the card disappear.
  if (!candidate) return of(undefined);
  return candidate.isRequest ? getRequestedOrder(candidate.id) : APIClient.order.getOrder(candidate.id);
}

function addPickupStores(orderInfo: OrderInfo | undefined): Observable<TrackedOrder> {
  // The empty array makes flatMap skip lines without a store, and the set has each store fetched
  // once: lines for "120", "120" and "35" lead to two requests.
  const storeIds = new Set(orderInfo?.ispuItems?.flatMap(({ store }) => store?.nickName || []));
  // forkJoin completes without a value when given an empty array, so an order without pickups
  // would never be emitted. The explicit empty list prevents that.
  const stores$ = storeIds.size
    ? forkJoin([...storeIds].map((id) => APIClient.store.getStoreById(id)))
    : of([]);
  return stores$.pipe(map((stores) => ({ orderInfo, stores })));
}

/** Loads the newest order that the user has not dismissed, again for each new list of dismissals. */
export const loadData = (
  dismissedIds$: Observable<string[]>,
  setIsReloading: (isReloading: boolean) => void,
  keepDismissalsOf: (trackedIds: string[]) => void,
): Observable<TrackedOrder> =>
  dismissedIds$.pipe(
    distinctUntilChanged((previous, next) => isEqual(previous, next)),
    tap(() => setIsReloading(true)),
    switchMap((dismissedIds) =>
      getOrderEntities().pipe(
        map(listCandidates),
        tap((candidates) => keepDismissalsOf(candidates.map(({ id }) => id))),
        map((candidates) => candidates.find(({ id }) => !dismissedIds.includes(id))),
      ),
    ),
    switchMap((candidate) => getDetails(candidate).pipe(switchMap(addPickupStores))),
    tap({
      next: () => setIsReloading(false),
      // tap does not catch the error: it is logged here and still reaches the subscriber. No value
      // follows it, so the flag has to be reset here as well.
      error: (error) => {
        setIsReloading(false);
        logger.error('Error retrieving orders for tracking', error);
      },
    }),
  );
