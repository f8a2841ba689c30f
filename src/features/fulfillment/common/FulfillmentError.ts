import type { DeliveryEstimate } from '@client/contract/catalog/sameDayDelivery';

export enum FulfillmentErrorType {
  ExpiredDeliveryWindows = 'Expired Delivery Windows',
  NoDeliveryWindows = 'No Delivery Windows',
  MissingProductInformation = 'Missing Product Information',
  IneligibleZip = 'Ineligible Zip',
  IneligibleItem = 'Ineligible Item',
  NoDeliveryEstimate = 'No Delivery Estimate',
  NoLongerAvailableToday = 'No Longer Available Today',
  NotEnoughQuantity = 'Not Enough Quantity',
}

/** Why an item can't be delivered the same day. */
export interface FulfillmentError {
  type: FulfillmentErrorType;
  /** The window's order cut-off, for `ExpiredDeliveryWindows`. */
  expires?: string;
  /** The day's order cut-off, for `NoLongerAvailableToday`. */
  cutOffTime?: string;
  storeTimeZone?: string;
}

interface CustomErrorData {
  deliveryEstimate?: DeliveryEstimate;
  fulfillmentError?: FulfillmentError;
  // For a product that is short.
  productId?: string;
  currentCartQuantity?: number;
  newQuantity?: number;
  availableQuantity?: number;
}

/** What is thrown when a fulfillment can't be offered. */
export class CustomError extends Error {
  constructor(
    message: string,
    readonly data: CustomErrorData = {},
  ) {
    super(message);
  }
}
