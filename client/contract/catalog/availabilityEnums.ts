/** The stock of a SKU in a store. */
export enum ProductAvailabilityStatus {
  InStock = 'InStock',
  /** The store does not carry it. */
  NotAtStore = 'NotAtStore',
  OutOfStock = 'OutOfStock',
}
