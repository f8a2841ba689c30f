import type { Payment } from '@client/contract/commerce/payment';
import type { Address } from '@client/contract/customer/address';
import { ConflictError } from '@client/contract/errors/typedErrors';
import { useSelector } from 'react-redux';
import { logger } from '@/core/api/logger';
import { getMessageToShow } from '@/core/store/getMessage';
import { useActions } from '@/core/store/useActions';
import { getWalletCards } from '@/core/store/wallet';
import { ignoreLoggedError } from '@/core/streams/ignoreLoggedError';
import { useCleanup } from '@/core/streams/useCleanup';
import { useTask } from '@/core/streams/useTask';
import { deleteWalletCard, fetchWalletCards, saveWalletCard } from '@/core/thunks/walletActions';
import { ToastService } from '@/core/toasts/ToastService';
import { getAlreadyExistingCard } from '@/ui/validation/cardUtils';
import { askToReplaceCard, toCardToSave } from '../creditCards/walletCards';

const actions = { deleteWalletCard, fetchWalletCards, saveWalletCard };

/** Stores a new card, asking first whether it replaces a stored one that looks the same. */
export function useSaveCard({ onSaved, onFailed }: { onSaved: () => void; onFailed: () => void }) {
  const store = useActions(actions);
  const cards = useSelector(getWalletCards);
  const cleanup = useCleanup();
  const [run, isSaving] = useTask();

  const reload = () => cleanup.add(store.fetchWalletCards().subscribe({ error: ignoreLoggedError }));

  function saveCard(payment: Payment, nickName: string, address: Address) {
    const fail = (message: string) => (error: unknown) => {
      ToastService.showErrorToast(
        error instanceof ConflictError ? 'Card has already been saved in wallet.' : getMessageToShow(error),
      );
      logger.error(message, error);
      // The wallet may have changed all the same: a replaced card is deleted first, and a response can get lost.
      reload();
      onFailed();
    };
    const save = () =>
      run(() => store.saveWalletCard(toCardToSave(payment, nickName, address)), {
        complete: () => {
          reload();
          onSaved();
        },
        error: fail('Error saving wallet card'),
      });
    const replace = (cardId: string) =>
      run(() => store.deleteWalletCard(cardId), {
        complete: save,
        error: fail('Error replacing wallet card'),
      });

    const storedCard = getAlreadyExistingCard(cards, payment);
    if (storedCard) askToReplaceCard({ onKeep: save, onReplace: () => replace(storedCard.digitalWalletId) });
    else save();
  }

  return { saveCard, isSaving };
}
