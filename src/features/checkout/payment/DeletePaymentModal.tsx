import { InformativeModal } from '@/ui/modals/InformativeModal';
import { PaymentDeletionReason } from '../common/checkoutTypes';

const texts = {
  [PaymentDeletionReason.GoingBack]: {
    title: 'Going Back Will Clear Your Payment Information',
    message:
      'By going back you’ll have to reenter all payment information. Are you sure you want to go back?',
    action: 'Go Back',
  },
  [PaymentDeletionReason.UpdatingPrerequisites]: {
    title: 'This action will clear your payment information',
    message:
      'If you change your payment method or delivery details, you will have to reenter all payment information.\n Are you sure you want to proceed?',
    action: 'Proceed',
  },
};

interface Props {
  /** Keep it until the modal has faded out: it chooses the texts. */
  paymentDeletionReason: PaymentDeletionReason;
  isVisible: boolean;
  /** Called first on every way out. */
  onClose: () => void;
  onProceed?: () => void;
  onCancel?: () => void;
}

/** Asks before the checkout clears a payment that the shopper has entered. */
export function DeletePaymentModal({
  paymentDeletionReason,
  isVisible,
  onClose,
  onProceed,
  onCancel,
}: Props) {
  const { title, message, action } = texts[paymentDeletionReason];
  const closeAnd = (then?: () => void) => () => {
    onClose();
    then?.();
  };
  return (
    <InformativeModal
      isVisible={isVisible}
      title={title}
      message={message}
      centerText
      primaryButton={{ text: action, onPress: closeAnd(onProceed) }}
      secondaryButton={{ text: 'Close', color: 'diminished', onPress: closeAnd(onCancel) }}
      onClose={closeAnd(onCancel)}
    />
  );
}
