/** Where the purchase was made that a receipt is claimed for. */
export enum ReceiptType {
  None = 'None',
  Store = 'Store',
  Online = 'Online',
}
