import { useSelector } from 'react-redux';
import { logger } from '@/core/api/logger';
import type { DefaultPaymentMethod } from '@/core/store/checkout';
import { useActions } from '@/core/store/useActions';
import { getDefaultWalletCard } from '@/core/store/wallet';
import { useTask } from '@/core/streams/useTask';
import { setDefaultPaymentMethod } from '@/core/thunks/checkoutActions';
import { updateWalletCard } from '@/core/thunks/walletActions';
import { ToastService } from '@/core/toasts/ToastService';
import { CustomAlertDialog } from '@/ui/modals/CustomAlertDialog';

const actions = { setDefaultPaymentMethod, updateWalletCard };

interface Props {
  isVisible: boolean;
  /** Called after either answer. */
  onDismiss: () => void;
  usedPaymentMethod: DefaultPaymentMethod | undefined;
}

/** Offers, after an order, to make the way it was paid the default. */
export function UpdateDefaultPaymentPopup({ isVisible, onDismiss, usedPaymentMethod }: Props) {
  const store = useActions(actions);
  const defaultCard = useSelector(getDefaultWalletCard);
  const [run] = useTask();
  const isCard = usedPaymentMethod?.type === 'credit card';

  const accept = () => {
    store.setDefaultPaymentMethod(usedPaymentMethod);
    // The order's confirmation comes next. It doesn't wait for the wallet.
    onDismiss();
    const cardId = isCard ? usedPaymentMethod.cardId : undefined;
    if (!cardId || !defaultCard || cardId === defaultCard.digitalWalletId) return;
    run(() => store.updateWalletCard({ cardId, isDefault: true }), {
      error: (error) => {
        ToastService.showErrorToast('Could not set payment as default');
        logger.error('Could not save payment as default', error);
      },
    });
  };

  return (
    <CustomAlertDialog
      isVisible={isVisible}
      title={`Would you like to default to this payment method${isCard ? '/card' : ''} for future purchases?`}
      onAccept={accept}
      onDismiss={onDismiss}
    />
  );
}
