import type { ProductDeliveryInfo } from '@client/contract/catalog/product';
import type { DeliveryEstimate } from '@client/contract/catalog/sameDayDelivery';
import { DeliveryMethod, type VendorKey } from '@client/contract/catalog/sameDayDeliveryEnums';
import type { SameDayDeliveryOption } from '@client/contract/commerce/fulfillment';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { CustomError, type FulfillmentError, FulfillmentErrorType } from './FulfillmentError';
import type { FulfillmentOption } from './FulfillmentOption';

/** One product's same-day offer, in the first delivery window of an estimate. */
export interface SameDayDeliveryData {
  storeId: string;
  availableQuantity: number;
  totalShippingCost: number;
  vendor: VendorKey;
  windowId?: string;
  /** The window's order cut-off. */
  expires?: string;
  isWindowExpired: boolean;
  end?: string;
  zip: string;
  storeTimeZone: string;
}

/** Whether the product is offered for same-day delivery at all, even if today's cut-off has passed. */
export const hasSameDayDelivery = (info?: ProductDeliveryInfo): boolean =>
  !!(info?.cutOffTime || info?.method.SDD) && info?.method.SDD?.availableQuantity !== 0;

export const isSddNoLongerAvailable = (info?: ProductDeliveryInfo): boolean =>
  !!info?.cutOffTime && !info.method.SDD;

export function getOrderItemSddAvailability(
  item: { productId: string; quantity: number },
  estimate?: DeliveryEstimate,
): { quantity: number | undefined; available: boolean } {
  const quantity = estimate?.items.find(({ sku }) => sku === item.productId)?.method.SDD?.availableQuantity;
  return { quantity, available: !!quantity && quantity >= item.quantity };
}

/** Throws a `CustomError` when the estimate has no open window or doesn't cover the product. */
export function buildSameDayDeliveryData(estimate: DeliveryEstimate, productId: string): SameDayDeliveryData {
  const { deliveryWindows, storeTimeZone } = estimate;
  const refusal = (message: string, fulfillmentError: FulfillmentError) =>
    new CustomError(message, { deliveryEstimate: estimate, fulfillmentError });

  const firstWindow = deliveryWindows?.[0];
  if (!firstWindow) throw refusal('No delivery windows', { type: FulfillmentErrorType.NoDeliveryWindows });
  const { windowId, expires, isExpired, end } = firstWindow;
  if (isExpired) {
    const type = FulfillmentErrorType.ExpiredDeliveryWindows;
    throw refusal('Expired delivery window', { type, expires, storeTimeZone });
  }
  const item = estimate.items.find(({ sku }) => sku === productId);
  if (estimate.deliveryMethod !== DeliveryMethod.SDD || !item) {
    throw refusal('Invalid deliveryEstimate', { type: FulfillmentErrorType.MissingProductInformation });
  }
  return {
    storeId: estimate.orvLocationId,
    availableQuantity: item.method.SDD?.availableQuantity ?? 0,
    totalShippingCost: estimate.totalShippingCost ?? 0,
    vendor: estimate.vendor,
    windowId,
    expires,
    isWindowExpired: isExpired,
    end,
    zip: item.zip,
    storeTimeZone,
  };
}

export function constructSddFulfillmentOption(data?: SameDayDeliveryData): FulfillmentOption | undefined {
  if (!data) return undefined;
  const { storeId, end, storeTimeZone, ...deliveryOptions } = data;
  return { mode: FulfillmentMode.SameDayDelivery, storeId, deliveryOptions };
}

/** The fulfillment for all items of an estimate, or a thrown `CustomError`. An expired window is left for the cart to refuse. */
export function constructSddFulfillment(estimate: DeliveryEstimate): SameDayDeliveryOption {
  const firstWindow = estimate.deliveryWindows?.[0];
  const zip = estimate.items[0]?.zip;
  if (estimate.deliveryMethod !== DeliveryMethod.SDD || !firstWindow || !zip) {
    throw new CustomError('It seems that same day home delivery is not available right now', {
      deliveryEstimate: estimate,
    });
  }
  return {
    mode: FulfillmentMode.SameDayDelivery,
    options: {
      storeId: estimate.orvLocationId,
      windowId: firstWindow.windowId,
      expires: firstWindow.expires,
      isWindowExpired: firstWindow.isExpired,
      totalShippingCost: estimate.totalShippingCost ?? 0,
      vendor: estimate.vendor,
      zip,
    },
  };
}

interface SameDaySituation {
  isZipEligible: boolean;
  /** Same-day delivery isn't offered for the item at all. */
  isUnavailable: boolean;
  isNoLongerAvailableToday: boolean;
  isNotEnoughQuantity: boolean;
  zipCode?: string;
  estimate?: DeliveryEstimate;
}

/** The first obstacle to a same-day delivery, and whether the shopper may try another ZIP code. */
export function determineSdhdError({
  isZipEligible,
  isUnavailable,
  isNoLongerAvailableToday,
  isNotEnoughQuantity,
  zipCode,
  estimate,
}: SameDaySituation): { sdhdError?: FulfillmentErrorType; canEditZipCode: boolean } {
  const anywhere = (sdhdError: FulfillmentErrorType) => ({ sdhdError, canEditZipCode: false });
  const inThisZip = (sdhdError: FulfillmentErrorType) => ({ sdhdError, canEditZipCode: true });

  if (!zipCode) return anywhere(FulfillmentErrorType.NoDeliveryEstimate);
  if (!isZipEligible) return inThisZip(FulfillmentErrorType.IneligibleZip);
  if (isUnavailable) return anywhere(FulfillmentErrorType.NoDeliveryEstimate);
  if (isNoLongerAvailableToday) return anywhere(FulfillmentErrorType.NoLongerAvailableToday);
  if (!estimate) return anywhere(FulfillmentErrorType.NoDeliveryEstimate);
  const firstWindow = estimate.deliveryWindows?.[0];
  if (!firstWindow?.windowId) return anywhere(FulfillmentErrorType.NoDeliveryWindows);
  if (firstWindow.isExpired) return inThisZip(FulfillmentErrorType.ExpiredDeliveryWindows);
  if (isNotEnoughQuantity) return inThisZip(FulfillmentErrorType.NotEnoughQuantity);
  return { canEditZipCode: true };
}

export const hasSddError = (
  zipCode: string | undefined,
  isZipEligible: boolean,
  isNotEnoughQuantity: boolean,
  deliveryInfo?: ProductDeliveryInfo,
  estimate?: DeliveryEstimate,
): boolean =>
  !!determineSdhdError({
    isZipEligible,
    isUnavailable: !hasSameDayDelivery(deliveryInfo),
    isNoLongerAvailableToday: isSddNoLongerAvailable(deliveryInfo),
    isNotEnoughQuantity,
    zipCode,
    estimate,
  }).sdhdError;

/** The short text of the cart's same-day option. The caller appends the ZIP code to a text that ends in a space. */
export function getSdhdErrorText(
  error?: FulfillmentErrorType,
  zipCode?: string,
  cutOffTime?: string,
): string {
  if (!zipCode) return 'Unavailable';
  switch (error) {
    case FulfillmentErrorType.IneligibleZip:
      return 'Unavailable in ';
    case FulfillmentErrorType.NoLongerAvailableToday:
      return cutOffTime ? `Unavailable after ${cutOffTime}` : 'No longer available today';
    case FulfillmentErrorType.ExpiredDeliveryWindows:
      return cutOffTime ? `Unavailable after ${cutOffTime} for ` : 'Unavailable';
    case FulfillmentErrorType.NotEnoughQuantity:
      return 'Not enough quantity in ';
    default:
      return 'Unavailable';
  }
}
