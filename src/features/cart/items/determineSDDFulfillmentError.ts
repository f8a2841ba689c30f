import type { ProductDeliveryInfo } from '@client/contract/catalog/product';
import type { DeliveryEstimate } from '@client/contract/catalog/sameDayDelivery';
import type { OrderItemWithoutDeliveryInfo } from '@client/contract/commerce/cart';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { type FulfillmentError, FulfillmentErrorType } from '@/features/fulfillment/common/FulfillmentError';
import { isSddNoLongerAvailable } from '@/features/fulfillment/common/sameDayDeliveryUtils';

/** Why a same-day line can't be delivered, stock aside. The first reason found counts. */
export function determineSDDFulfillmentError(
  { fulfillment }: Pick<OrderItemWithoutDeliveryInfo, 'fulfillment'>,
  info: ProductDeliveryInfo | undefined,
  estimate: DeliveryEstimate | undefined,
  isZipEligible: boolean | undefined,
): FulfillmentError | undefined {
  if (fulfillment.mode !== FulfillmentMode.SameDayDelivery) return undefined;
  if (info && isSddNoLongerAvailable(info)) {
    const { cutOffTime, storeTimeZone } = info;
    return { type: FulfillmentErrorType.NoLongerAvailableToday, cutOffTime, storeTimeZone };
  }
  if (!isZipEligible) return { type: FulfillmentErrorType.IneligibleZip };
  if (fulfillment.options.isMissingShippingInfo)
    return { type: FulfillmentErrorType.MissingProductInformation };
  if (!info) return { type: FulfillmentErrorType.IneligibleItem };
  if (!estimate) return { type: FulfillmentErrorType.NoDeliveryEstimate };

  const firstWindow = estimate.deliveryWindows?.[0];
  if (firstWindow?.isExpired) {
    const type = FulfillmentErrorType.ExpiredDeliveryWindows;
    return { type, expires: firstWindow.expires, storeTimeZone: estimate.storeTimeZone };
  }
  return firstWindow?.windowId ? undefined : { type: FulfillmentErrorType.NoDeliveryWindows };
}
