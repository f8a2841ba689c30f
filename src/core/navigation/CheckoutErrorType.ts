/** Why an order could not be placed, as the shopper is told. */
export enum CheckoutErrorType {
  CartChangeError = 'CartChangeError',
  UnavailableQuantityError = 'UnavailableQuantityError',
  InvalidCouponError = 'InvalidCouponError',
  RestrictedSaleError = 'RestrictedSaleError',
  InvalidAddressError = 'InvalidAddressError',
}
