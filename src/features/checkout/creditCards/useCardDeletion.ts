import { logger } from '@/core/api/logger';
import { useActions } from '@/core/store/useActions';
import { useTask } from '@/core/streams/useTask';
import { deleteWalletCard } from '@/core/thunks/walletActions';
import { ToastService } from '@/core/toasts/ToastService';
import { trackWalletEvent } from './walletCards';

const actions = { deleteWalletCard };

/** Returns a function that deletes a stored card. */
export function useCardDeletion(cardId: string, onDeleted?: () => void) {
  const store = useActions(actions);
  const [run] = useTask();
  return () =>
    run(
      () => {
        trackWalletEvent('delete', `deleted payment: ${cardId}`);
        return store.deleteWalletCard(cardId);
      },
      {
        complete: onDeleted,
        error: (error) => {
          logger.error('Error deleting wallet card', error);
          ToastService.showErrorToast(error);
        },
      },
    );
}
