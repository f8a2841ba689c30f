/** Order statuses, as the API spells them. "Back ordered" and "On Backorder" are distinct. */
export enum OrderStatusLabel {
  PaymentAwaitingReview = 'Payment authorization requires review',
  InProcess = 'In Process',
  PaymentApproved = 'Payment approved',
  BackOrdered = 'Back ordered',
  /**
   * The sentence and its punctuation are part of the value, so compare with the member and not
   * with a retyped text.
   */
  DeclinedPayment = 'Payment not authorized. Contact us.',
  Submitted = 'Submitted',
  InsufficientInventory = 'Insufficient inventory',
  ApprovalDenied = 'Approval denied',
  Pending = 'Pending',
  Completed = 'Completed',
  PickedUp = 'Picked Up',
  Shipped = 'Shipped',
  LockedByStore = 'Currently locked by the store',
  PendingApproval = 'Pending approval',
  Cancelled = 'Cancelled',
  /**
   * Not among the finalized labels below: the order counts as in progress until it is `Cancelled`.
   */
  PendingCancellation = 'Pending Cancellation',
  OnBackOrder = 'On Backorder',
  ReadyForPickup = 'Ready for Pickup',
  OutForDelivery = 'Out for Delivery',
  Delivered = 'Delivered',
  ReturnPending = 'Return Pending',
  RefundIssued = 'Refund Issued',
  /**
   * A label of its own and not a fallback: the status schemas reject an unlisted text instead of
   * mapping it to this one.
   */
  Unknown = 'Unknown',
}

/** An order in any other status is still in progress. */
export const finalizedOrderStatusLabels: readonly OrderStatusLabel[] = [
  OrderStatusLabel.Shipped,
  OrderStatusLabel.Completed,
  OrderStatusLabel.PickedUp,
  OrderStatusLabel.Cancelled,
  OrderStatusLabel.Delivered,
  OrderStatusLabel.RefundIssued,
];

/**
 * Requests carry the codes and not the member names, so a caller sends 'CMN' for `ChangedMind`.
 */
export enum CancellationReason {
  ChangedMind = 'CMN',
  NotNeeded = 'CNR',
  FoundCheaper = 'CPR',
}

export enum CanceledOrderType {
  ShipToHome = 'Ship to Home',
  InStorePickUp = 'In Store Pick Up',
}
