import { logger } from '@/core/api/logger';
import { useActions } from '@/core/store/useActions';
import { toItsEnd } from '@/core/streams/toItsEnd';
import { useTask } from '@/core/streams/useTask';
import { deleteWalletCard } from '@/core/thunks/walletActions';
import { ToastService } from '@/core/toasts/ToastService';
import { trackWalletEvent } from './walletCards';

const actions = { deleteWalletCard };

/** Returns a function that deletes a stored card. A failure is told to whoever has left, too. */
export function useCardDeletion(cardId: string, onDeleted?: () => void) {
  const store = useActions(actions);
  const [run] = useTask();
  return () =>
    run(
      () => {
        trackWalletEvent('delete', `deleted payment: ${cardId}`);
        return toItsEnd(store.deleteWalletCard(cardId), { onUnheardError: ToastService.showErrorToast });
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
