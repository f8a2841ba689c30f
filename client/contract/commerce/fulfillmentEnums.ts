/** How a cart line reaches the customer. */
export enum FulfillmentMode {
  StorePickup = 'store_pickup',
  HomeShipping = 'home_shipping',
  SameDayDelivery = 'same_day_delivery',
}
