/** Who carries out a same-day delivery. */
export enum VendorKey {
  /** The retailer itself. */
  Orv = 'orv',
  Roadie = 'roadie',
  Doordash = 'doordash',
}

export enum DeliveryMethod {
  /** Same-day delivery. */
  SDD = 'SDD',
}
