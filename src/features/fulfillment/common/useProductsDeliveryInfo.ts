import type { ProductDeliveryInfo } from '@client/contract/catalog/product';
import type { DeliveryInfoRequestItem } from '@client/contract/catalog/sameDayDelivery';
import type { PartialOrderItem } from '@client/contract/commerce/cart';
import { isEqual } from '@client/core/util/isEqual';
import { useCallback, useMemo } from 'react';
import { useSelector } from 'react-redux';
import { distinctUntilChanged, map, type Observable, of, tap } from 'rxjs';
import { logger } from '@/core/api/logger';
import { usePriceChangeCount } from '@/core/api/usePriceChanges';
import { getUserDefaultAddress } from '@/core/store/addresses';
import type { RootState } from '@/core/store/RootState';
import { getDefaultStoreId } from '@/core/store/stores';
import { retryIfLost } from '@/core/streams/loadPatiently';
import { switchMapWithLoading } from '@/core/streams/switchMapWithLoading';
import { usePlainObservable } from '@/core/streams/usePlainObservable';
import { isSameDayDelivery, toDeliveryItems } from './cartItemUtils';
import { DeliveryService } from './DeliveryService';

export type GetProductDeliveryInfo = (productId: string) => ProductDeliveryInfo | undefined;

interface Query {
  items: DeliveryInfoRequestItem[];
  zipCode?: string;
  readyToLoad: boolean;
  reloadId: string;
}

interface Eligibility {
  isZipEligibleForSdd: boolean;
  eligibilityByProduct: Record<string, ProductDeliveryInfo>;
}

/**
 * The same-day facts of a cart: the eligibility of all its lines, and the estimate for those in same-day delivery.
 * `zipCode` is the cart's same-day ZIP code. Nothing is requested until `readyToLoad`.
 */
export function useProductsDeliveryInfo(
  orderItems: readonly PartialOrderItem[],
  zipCode: string | undefined,
  readyToLoad: boolean,
) {
  // The next day has other delivery windows.
  const reloadId = `${useSelector(getReloadId)}/${usePriceChangeCount()}`;
  const allItems = useMemo(() => toDeliveryItems(orderItems), [orderItems]);
  const sameDayItems = useMemo(() => toDeliveryItems(orderItems.filter(isSameDayDelivery)), [orderItems]);
  // The ZIP code isn't sent, but the server uses it: an older "not eligible" would block the order for good.
  const eligibility = useQuery(loadEligibility, { items: allItems, zipCode, readyToLoad, reloadId });
  const estimate = useQuery(loadEstimate, {
    items: sameDayItems,
    zipCode,
    readyToLoad,
    reloadId,
  });

  const { data } = eligibility;
  const getProductDeliveryInfo = useCallback<GetProductDeliveryInfo>(
    (productId) => data?.eligibilityByProduct[productId],
    [data],
  );

  return {
    isLoading: eligibility.isPending || estimate.isPending,
    hasSameDayDeliveryEligibleZip: data?.isZipEligibleForSdd ?? true,
    deliveryEstimate: estimate.data,
    getProductDeliveryInfo,
  };
}

/** The server locates the shopper by their default store and address, so a change of either outdates its responses. */
const getReloadId = (state: RootState) =>
  `${getDefaultStoreId(state)}/${getUserDefaultAddress(state)?.zipCode}`;

/** The inputs travel as one record, so that two of them changing together cause one request. */
function useQuery<Value>(load: (query: Query) => Observable<Value>, query: Query) {
  const { loading, data, error } = usePlainObservable(
    (query$) =>
      query$.pipe(
        distinctUntilChanged<Query>(isEqual),
        switchMapWithLoading((next) =>
          next.readyToLoad && next.items.length > 0 ? load(next) : of(undefined),
        ),
      ),
    [query],
    { retryOnScreenFocus: false },
  );
  return { data, isPending: loading || (query.items.length > 0 && !data && !error) };
}

const loadEstimate = (query: Query) => DeliveryService.estimate(query).pipe(retryIfLost());

const loadEligibility = ({ items }: Query): Observable<Eligibility> =>
  DeliveryService.checkEligibility({ items }).pipe(
    retryIfLost(),
    map(({ deliveryEligibleProducts, cutOffTime, storeTimeZone }) => ({
      // There is a time zone exactly when a store delivers to the area.
      isZipEligibleForSdd: !!storeTimeZone,
      eligibilityByProduct: Object.fromEntries(
        deliveryEligibleProducts.map(({ sku, zip, method }) => [
          sku,
          { zip, method, cutOffTime, storeTimeZone },
        ]),
      ),
    })),
    tap({ error: (error) => logger.warn('Error while loading same day delivery eligibility', error) }),
  );
