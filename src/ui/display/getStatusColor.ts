import { OrderStatusLabel } from '@client/contract/commerce/orderEnums';
import { palette } from '../base/palette';

const colors: Partial<Record<string, string>> = {
  [OrderStatusLabel.Completed]: palette.customDarkGreen,
  [OrderStatusLabel.InsufficientInventory]: palette.orvaneVoid,
  [OrderStatusLabel.BackOrdered]: palette.orvaneVoid,
  [OrderStatusLabel.LockedByStore]: palette.orvaneVoid,
  [OrderStatusLabel.PendingCancellation]: palette.orvaneRed,
  [OrderStatusLabel.Cancelled]: palette.orvaneRed,
  [OrderStatusLabel.DeclinedPayment]: palette.orvaneRed,
  [OrderStatusLabel.ApprovalDenied]: palette.orvaneRed,
  [OrderStatusLabel.PaymentAwaitingReview]: palette.orvaneYellow,
  [OrderStatusLabel.PendingApproval]: palette.orvaneYellow,
};

/** Returns blue for an order in progress, and for an unknown status. */
export const getStatusColor = (status: string) => colors[status] ?? palette.lightBlue;
