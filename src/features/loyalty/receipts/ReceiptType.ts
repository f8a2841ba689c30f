/** Where the purchase on a claimed receipt was made. */
export enum ReceiptType {
  None = 'None',
  Store = 'Store',
  Online = 'Online',
}
