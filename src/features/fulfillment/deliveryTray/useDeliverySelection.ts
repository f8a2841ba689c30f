import type { DeliveryEstimate, DeliveryInfoRequestItem } from '@client/contract/catalog/sameDayDelivery';
import type { PartialOrderItem, ShipMode } from '@client/contract/commerce/cart';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { isEqual } from '@client/core/util/isEqual';
import { useMemo, useState } from 'react';
import { shallowEqual } from 'react-redux';
import { distinctUntilChanged, EMPTY, type Observable, of, switchMap } from 'rxjs';
import { logger } from '@/core/api/logger';
import { usePlainObservable } from '@/core/streams/usePlainObservable';
import { withLoading } from '@/core/streams/withLoading';
import { toDeliveryItems } from '../common/cartItemUtils';
import { DeliveryService } from '../common/DeliveryService';
import { hasSameDayDelivery, isSddNoLongerAvailable } from '../common/sameDayDeliveryUtils';
import type { GetProductDeliveryInfo } from '../common/useProductsDeliveryInfo';
import type { SameDayOffer } from './SameDayDeliveryOption';

export interface DeliverySelectionInputs {
  /** The tray is active: it estimates only then, and starts from the section's own values each time. */
  isVisible: boolean;
  /** At least one, all with the same fulfillment. */
  orderItems: readonly PartialOrderItem[];
  selectedShipMode?: ShipMode;
  zipCodeForSameDayDelivery?: string;
  isInitialSdhdZipEligible: boolean;
  /** What `getProductDeliveryInfo` knows is still to come. */
  isLoadingDeliveryInfo: boolean;
  getProductDeliveryInfo: GetProductDeliveryInfo;
}

/** What the shopper has chosen in a section's tray and not yet applied, with the same-day offer for it. */
export function useDeliverySelection({
  isVisible,
  orderItems,
  selectedShipMode,
  zipCodeForSameDayDelivery,
  isInitialSdhdZipEligible,
  isLoadingDeliveryInfo,
  getProductDeliveryInfo,
}: DeliverySelectionInputs) {
  const infos = orderItems.map(({ productId }) => getProductDeliveryInfo(productId));
  const [firstInfo] = infos;
  const section = {
    method: orderItems[0]?.fulfillment.mode ?? FulfillmentMode.HomeShipping,
    deliveryZip: zipCodeForSameDayDelivery ?? firstInfo?.zip,
    isSdhdZipEligible: isInitialSdhdZipEligible,
    isSdhdAvailable: infos.every(hasSameDayDelivery),
  };
  const [selection, setSelection] = useState(section);
  const [shipModeId, setShipModeId] = useState(selectedShipMode?.modeId);
  const { method, ...sameDay } = selection;

  // Both are reset while rendering: after an effect, an estimate would already be out for the old ZIP code.
  const startsAnew = useHasChanged({ method: section.method, isVisible });
  const hasNewFacts = useHasChanged(section);
  // Of what the shopper has chosen meanwhile, new facts only take back same-day delivery: it may be over.
  const keepsMethod = !startsAnew && method !== FulfillmentMode.SameDayDelivery;
  if (isVisible && (startsAnew || hasNewFacts)) setSelection(keepsMethod ? { ...section, method } : section);
  if (useHasChanged(selectedShipMode?.modeId)) setShipModeId(selectedShipMode?.modeId);

  const deliveryItems = useMemo(() => toDeliveryItems(orderItems), [orderItems]);
  const sdhdNoLongerAvailable = infos.some(isSddNoLongerAvailable);
  const isSkipped = !sameDay.isSdhdZipEligible || sdhdNoLongerAvailable;
  const { data: deliveryEstimate, loading } = usePlainObservable(
    estimate,
    [{ isActive: isVisible, isSkipped, zipCode: sameDay.deliveryZip, items: deliveryItems }],
    { retryOnScreenFocus: false, onError: (error) => logger.warn('Error while estimating delivery', error) },
  );

  const offer: SameDayOffer = {
    ...sameDay,
    deliveryItems,
    deliveryEstimate,
    sdhdNoLongerAvailable,
    deliveryCutOffTime: firstInfo?.cutOffTime,
    deliveryStoreTimeZone: firstInfo?.storeTimeZone,
  };
  return {
    method,
    shipModeId,
    offer,
    isLoadingEstimate: loading || (isVisible && isLoadingDeliveryInfo),
    /** The estimate to act on. That of `offer` lingers, so that a closing tray keeps its texts. */
    currentEstimate: isVisible ? deliveryEstimate : undefined,
    isUnchanged:
      method === section.method &&
      shipModeId === selectedShipMode?.modeId &&
      sameDay.deliveryZip === section.deliveryZip,
    choose(chosenMethod: FulfillmentMode, modeId?: string) {
      if (modeId) setShipModeId(modeId);
      setSelection((before) => ({ ...before, method: chosenMethod }));
    },
    acceptZipCode: (deliveryZip: string) =>
      setSelection((before) => ({ ...before, deliveryZip, isSdhdZipEligible: true, isSdhdAvailable: true })),
  };
}

/** True in the one render that first sees a new value. */
function useHasChanged<Value>(value: Value): boolean {
  const [seen, setSeen] = useState(value);
  const hasChanged = !shallowEqual(seen, value);
  if (hasChanged) setSeen(value);
  return hasChanged;
}

type EstimateQuery = {
  isActive: boolean;
  isSkipped: boolean;
  zipCode?: string;
  items: DeliveryInfoRequestItem[];
};

const estimate = (query$: Observable<EstimateQuery>) =>
  query$.pipe(
    distinctUntilChanged<EstimateQuery>(isEqual),
    switchMap(({ isActive, isSkipped, ...request }) => {
      if (!isActive) return EMPTY;
      const estimate$: Observable<DeliveryEstimate | undefined> = isSkipped
        ? of(undefined)
        : DeliveryService.estimate(request);
      return estimate$.pipe(withLoading());
    }),
  );
