import type { ProductDeliveryInfo } from '@client/contract/catalog/product';
import type { DeliveryInfoRequestItem } from '@client/contract/catalog/sameDayDelivery';
import type { PartialOrderItem } from '@client/contract/commerce/cart';
import { isRefusal } from '@client/core/streams/isRefusal';
import { useCallback, useMemo } from 'react';
import { useSelector } from 'react-redux';
import { map, NEVER, type Observable, of, tap } from 'rxjs';
import { logger } from '@/core/api/logger';
import { usePriceChangeCount } from '@/core/api/usePriceChanges';
import { getUserDefaultAddress } from '@/core/store/addresses';
import type { RootState } from '@/core/store/RootState';
import { getDefaultStoreId } from '@/core/store/stores';
import { useQuery } from '@/core/streams/useQuery';
import { ToastService } from '@/core/toasts/ToastService';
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
  const eligibility = useQuery(ifNeeded(loadEligibility), {
    items: allItems,
    zipCode,
    readyToLoad,
    reloadId,
  });
  const estimate = useQuery(
    ifNeeded(DeliveryService.estimate),
    { items: sameDayItems, zipCode, readyToLoad, reloadId },
    reportLostEstimate,
  );

  const { data } = eligibility;
  // If the check fails, the estimate still knows the lines in same-day delivery, which would pass for unavailable.
  const fallback = eligibility.error && estimate.data;
  const getProductDeliveryInfo = useCallback<GetProductDeliveryInfo>(
    (productId) => {
      if (!fallback) return data?.eligibilityByProduct[productId];
      const item = fallback.items.find(({ sku }) => sku === productId);
      return item && { zip: item.zip, method: item.method, storeTimeZone: fallback.storeTimeZone };
    },
    [data, fallback],
  );

  return {
    isLoading: eligibility.loading || estimate.loading,
    hasSameDayDeliveryEligibleZip: data?.isZipEligibleForSdd ?? true,
    deliveryEstimate: estimate.data,
    getProductDeliveryInfo,
  };
}

/** The server locates the shopper by their default store and address, so a change of either outdates its responses. */
const getReloadId = (state: RootState) =>
  `${getDefaultStoreId(state)}/${getUserDefaultAddress(state)?.zipCode}`;

/** A refusal means that there is no estimate, which the lines say themselves. */
function reportLostEstimate(error: Error) {
  if (!isRefusal(error)) ToastService.showErrorToast(error);
}

const ifNeeded =
  <Value>(load: (query: Query) => Observable<Value>) =>
  (query: Query): Observable<Value | undefined> => {
    if (query.items.length === 0) return of(undefined);
    return query.readyToLoad ? load(query) : NEVER;
  };

const loadEligibility = ({ items }: Query): Observable<Eligibility> =>
  DeliveryService.checkEligibility({ items }).pipe(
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
