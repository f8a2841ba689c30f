/** The address types offered by the type field. */
export enum AddressType {
  Shipping = 'Shipping Address',
  Billing = 'Billing Address',
  ShippingAndBilling = 'Shipping & Billing Address',
}
