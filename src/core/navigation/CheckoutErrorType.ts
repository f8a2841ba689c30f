/** Why an order could not be placed, as shown to the shopper. */
export enum CheckoutErrorType {
  CartChangeError = 'CartChangeError',
  UnavailableQuantityError = 'UnavailableQuantityError',
  InvalidCouponError = 'InvalidCouponError',
  RestrictedSaleError = 'RestrictedSaleError',
  InvalidAddressError = 'InvalidAddressError',
}
