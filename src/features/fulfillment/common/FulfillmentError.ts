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

/** What is thrown when a same-day delivery can't be offered. */
export class CustomError extends Error {
  constructor(
    message: string,
    readonly data: { deliveryEstimate?: DeliveryEstimate; fulfillmentError?: FulfillmentError },
  ) {
    super(message);
  }
}
