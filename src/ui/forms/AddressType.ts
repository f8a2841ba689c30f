/** The kind of an address, as its field asks for it. */
export enum AddressType {
  Shipping = 'Shipping Address',
  Billing = 'Billing Address',
  ShippingAndBilling = 'Shipping & Billing Address',
}
