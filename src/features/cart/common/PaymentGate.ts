import { Keyboard } from 'react-native';
import { ToastService } from '@/core/toasts/ToastService';
import { PaymentDeletionReason } from '@/features/checkout/common/checkoutTypes';
import type { UpdateGate } from '@/features/fulfillment/common/UpdateGate';
import type { CheckoutSession } from './CheckoutSession';
import { hasEnteredPayment } from './checkoutState';

interface GuardedChange {
  action: () => void;
  onCancel?: () => void;
}

/** Protects an entered payment from changes that would outdate it. */
export class PaymentGate {
  /** What waits until the shopper has agreed to lose the payment, and the payment is deleted. */
  private changes: GuardedChange[] = [];

  constructor(private readonly session: CheckoutSession) {}

  /** Runs `action` at once, or after the shopper has agreed to lose the payment. `force` asks in any case. */
  guard = (
    action: () => void,
    paymentDeletionReason: PaymentDeletionReason,
    force = false,
    onCancel?: () => void,
  ): void => {
    const { session } = this;
    const state = session.state.get();
    const isLeaving = paymentDeletionReason === PaymentDeletionReason.GoingBack;
    const isWaiting = this.changes.length > 0;
    if (state.isPaymentSubmitted) {
      // A change would race with the order, and leaving would lose its confirmation.
      onCancel?.();
    } else if (isWaiting && !isLeaving) {
      // Several steppers can report their changes in a row. One answer is for all of them.
      this.changes.push({ action, onCancel });
    } else if (!isWaiting && !session.isClosed() && (force || hasEnteredPayment(state))) {
      Keyboard.dismiss();
      this.changes = [{ action, onCancel }];
      const onProceed = () => {
        session.deletePaymentsAndRelock(this.runChanges, (error) => {
          ToastService.showErrorToast(error);
          this.cancelChanges();
        });
        if (!isLeaving) return;
        // Nobody has to wait to leave: the next visit deletes whatever is left of the payments.
        session.clearPaymentState();
        this.runChanges();
      };
      session.state.set({
        deletePaymentModal: {
          paymentDeletionReason,
          isVisible: true,
          onProceed,
          onCancel: this.cancelChanges,
        },
      });
    } else {
      session.clearPaymentError();
      action();
    }
  };

  guardUpdate: UpdateGate = (action, onCancel) =>
    this.guard(
      action,
      PaymentDeletionReason.UpdatingPrerequisites,
      !!this.session.state.get().giftCardPayment,
      onCancel,
    );

  closeModal = (): void => {
    const { state } = this.session;
    state.set({ deletePaymentModal: { ...state.get().deletePaymentModal, isVisible: false } });
  };

  private readonly runChanges = (): void => {
    this.session.clearPaymentError();
    for (const { action } of this.changes.splice(0)) action();
  };

  private readonly cancelChanges = (): void => {
    for (const { onCancel } of this.changes.splice(0)) onCancel?.();
  };
}
