import type { ProductDeliveryInfo } from '@client/contract/catalog/product';
import type { DeliveryEstimate } from '@client/contract/catalog/sameDayDelivery';
import type { PartialOrderItem } from '@client/contract/commerce/cart';
import { useEffect, useState } from 'react';
import { map, type Observable, throwError } from 'rxjs';
import { logger } from '@/core/api/logger';
import { useRestartOnFocus } from '@/core/streams/useRestartOnFocus';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { useTask } from '@/core/streams/useTask';
import { DeliveryService } from '../common/DeliveryService';
import { CustomError, type FulfillmentError, FulfillmentErrorType } from '../common/FulfillmentError';
import type { FulfillmentOption } from '../common/FulfillmentOption';
import {
  buildSameDayDeliveryData,
  constructSddFulfillmentOption,
  isSddNoLongerAvailable,
  type SameDayDeliveryData,
} from '../common/sameDayDeliveryUtils';

export interface SameDayItem {
  orderItem: Pick<PartialOrderItem, 'orderItemId' | 'productId' | 'fulfillment'>;
  quantity: number;
  /** The cart's same-day ZIP code. */
  sddZip?: string;
  deliveryInfo?: ProductDeliveryInfo;
  /** Called after a change of the ZIP code, never for the first estimate. */
  onFulfillmentOptionChange: (option: FulfillmentOption) => void;
}

type EstimateState = { loading?: boolean; data?: SameDayDeliveryData; fulfillmentError?: FulfillmentError };

const noEstimate: FulfillmentError = { type: FulfillmentErrorType.NoDeliveryEstimate };

/**
 * The same-day offer for a cart line: estimated for the cart's ZIP code, and again for each new one. After a failure, the
 * former is tried again when the screen regains focus, or the network is back.
 */
export function useSameDayEstimate(item: SameDayItem) {
  const { orderItem, quantity, sddZip, deliveryInfo } = item;
  const [run] = useTask();
  const [state, setState] = useState<EstimateState>({ loading: !!sddZip });

  const load = (zipCode: string, onOption?: (option: FulfillmentOption) => void) => {
    setState({ loading: true });
    const data$ = estimate(zipCode, orderItem, deliveryInfo, quantity).pipe(
      map((deliveryEstimate) => buildSameDayDeliveryData(deliveryEstimate, orderItem.productId)),
    );
    run(() => data$, {
      next: (data) => {
        setState({ data });
        const option = constructSddFulfillmentOption(data);
        if (option) onOption?.(option);
      },
      error: (error) => {
        logger.warn('Error while estimating delivery', error);
        setState({
          fulfillmentError: (error instanceof CustomError && error.data.fulfillmentError) || noEstimate,
        });
      },
    });
  };

  const loadFirst = useStableCallback(() => {
    if (sddZip) load(sddZip);
  });
  useEffect(loadFirst, []);

  const restart$ = useRestartOnFocus();
  const loadAgain = useStableCallback(() => {
    if (state.fulfillmentError) loadFirst();
  });
  useEffect(() => {
    const returns = restart$.subscribe(loadAgain);
    return () => returns.unsubscribe();
  }, [restart$]);

  // Two requests run between "Update" and the report, and the cart may have reloaded meanwhile.
  const report = useStableCallback(item.onFulfillmentOptionChange);
  return {
    ...state,
    changeZipCode: (zipCode: string) => load(zipCode, report),
  };
}

function estimate(
  zipCode: string,
  { productId, orderItemId }: SameDayItem['orderItem'],
  deliveryInfo: ProductDeliveryInfo | undefined,
  quantity: number,
): Observable<DeliveryEstimate> {
  if (isSddNoLongerAvailable(deliveryInfo)) {
    const fulfillmentError = {
      type: FulfillmentErrorType.NoLongerAvailableToday,
      cutOffTime: deliveryInfo?.cutOffTime,
      storeTimeZone: deliveryInfo?.storeTimeZone,
    };
    return throwError(
      () => new CustomError('Same Day Home Delivery is no longer available today.', { fulfillmentError }),
    );
  }
  return DeliveryService.estimate({ zipCode, items: [{ sku: productId, orderItemId, quantity }] });
}
