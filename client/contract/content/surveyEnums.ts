/** The context data that a survey can ask the client for. */
export enum DataFieldKey {
  OrderNumber = 'OrderNumber',
  EmailAddress = 'EmailAddress',
  DateOfPurchase = 'DateOfPurchase',
  UserId = 'UserId',
  FulfillmentMethod = 'FulfillmentMethod',
  FulfillmentStore = 'FulfillmentStore',
  SKUsAndQuantities = 'SKUsAndQuantities',
  Timestamp = 'Timestamp',
}
