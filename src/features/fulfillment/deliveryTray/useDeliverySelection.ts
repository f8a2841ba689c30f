import type { DeliveryEstimate, DeliveryInfoRequestItem } from '@client/contract/catalog/sameDayDelivery';
import type { PartialOrderItem, ShipMode } from '@client/contract/commerce/cart';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { useMemo, useState } from 'react';
import { shallowEqual } from 'react-redux';
import { NEVER, type Observable, of } from 'rxjs';
import { logger } from '@/core/api/logger';
import { useQuery } from '@/core/streams/useQuery';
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
  getProductDeliveryInfo: GetProductDeliveryInfo;
}

/** What the shopper has chosen in a section's tray and not yet applied, with the same-day offer for it. */
export function useDeliverySelection({
  isVisible,
  orderItems,
  selectedShipMode,
  zipCodeForSameDayDelivery,
  isInitialSdhdZipEligible,
  getProductDeliveryInfo,
}: DeliverySelectionInputs) {
  const infos = orderItems.map(({ productId }) => getProductDeliveryInfo(productId));
  const [firstInfo] = infos;
  const heldMethod = orderItems[0]?.fulfillment.mode ?? FulfillmentMode.HomeShipping;
  const sameDay = {
    deliveryZip: zipCodeForSameDayDelivery ?? firstInfo?.zip,
    isSdhdZipEligible: isInitialSdhdZipEligible,
    isSdhdAvailable: infos.every(hasSameDayDelivery),
  };

  const [method, setMethod] = useState(heldMethod);
  const startsAnew = useHasChanged({ isVisible, heldMethod });
  // Of what the shopper has chosen meanwhile, new facts only take back same-day delivery: it may be over.
  const losesSameDay = useHasChanged(sameDay) && method === FulfillmentMode.SameDayDelivery;
  if (isVisible && (startsAnew || losesSameDay)) setMethod(heldMethod);
  const [shipModeId, setShipModeId] = useState(selectedShipMode?.modeId);
  if (useHasChanged(selectedShipMode?.modeId)) setShipModeId(selectedShipMode?.modeId);

  const deliveryItems = useMemo(() => toDeliveryItems(orderItems), [orderItems]);
  const sdhdNoLongerAvailable = infos.some(isSddNoLongerAvailable);
  const { data: deliveryEstimate, loading } = useQuery(
    estimate,
    {
      isVisible,
      isOffered: sameDay.isSdhdZipEligible && !sdhdNoLongerAvailable,
      zipCode: sameDay.deliveryZip,
      items: deliveryItems,
    },
    (error) => logger.warn('Error while estimating delivery', error),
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
    isLoadingEstimate: loading,
    isUnchanged: method === heldMethod && shipModeId === selectedShipMode?.modeId,
    choose(chosenMethod: FulfillmentMode, modeId?: string) {
      if (modeId) setShipModeId(modeId);
      setMethod(chosenMethod);
    },
  };
}

/** True in the one render that first sees a new value. */
function useHasChanged<Value>(value: Value): boolean {
  const [seen, setSeen] = useState(value);
  const hasChanged = !shallowEqual(seen, value);
  if (hasChanged) setSeen(value);
  return hasChanged;
}

interface EstimateQuery {
  isVisible: boolean;
  isOffered: boolean;
  zipCode?: string;
  items: DeliveryInfoRequestItem[];
}

function estimate({
  isVisible,
  isOffered,
  ...request
}: EstimateQuery): Observable<DeliveryEstimate | undefined> {
  if (!isVisible) return NEVER;
  return isOffered ? DeliveryService.estimate(request) : of(undefined);
}
