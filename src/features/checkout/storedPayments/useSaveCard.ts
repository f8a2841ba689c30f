import type { Payment } from '@client/contract/commerce/payment';
import type { Address } from '@client/contract/customer/address';
import { ConflictError } from '@client/contract/errors/typedErrors';
import { useSelector } from 'react-redux';
import { defer, type Observable, switchMap, tap } from 'rxjs';
import { logger } from '@/core/api/logger';
import { getMessageToShow } from '@/core/store/getMessage';
import { useActions } from '@/core/store/useActions';
import { getWalletCards } from '@/core/store/wallet';
import { toItsEnd } from '@/core/streams/toItsEnd';
import { useTask } from '@/core/streams/useTask';
import { deleteWalletCard, saveWalletCard } from '@/core/thunks/walletActions';
import { ToastService } from '@/core/toasts/ToastService';
import { getAlreadyExistingCard } from '@/ui/validation/cardUtils';
import { askToReplaceCard, toCardToSave } from '../creditCards/walletCards';

const actions = { deleteWalletCard, saveWalletCard };

/** Stores a new card, asking first whether it replaces a stored one that looks the same. */
export function useSaveCard({ onSaved, onFailed }: { onSaved: () => void; onFailed: () => void }) {
  const store = useActions(actions);
  const cards = useSelector(getWalletCards);
  const [run, isSaving] = useTask();

  function saveCard(payment: Payment, nickName: string, address: Address) {
    const saving$ = defer(() => store.saveWalletCard(toCardToSave(payment, nickName, address))).pipe(
      tap({ error: (error) => logger.error('Error saving wallet card', error) }),
    );
    const replace = (cardId: string) =>
      store.deleteWalletCard(cardId).pipe(
        tap({ error: (error) => logger.error('Error replacing wallet card', error) }),
        switchMap(() => saving$),
      );
    const submit = (change: () => Observable<unknown>) =>
      // In one go, or leaving would cost the old card without saving the new one.
      run(() => toItsEnd(change()), {
        complete: onSaved,
        error: (error) => {
          const isDuplicate = error instanceof ConflictError;
          ToastService.showErrorToast(
            isDuplicate ? 'Card has already been saved in wallet.' : getMessageToShow(error),
          );
          onFailed();
        },
      });

    const storedCard = getAlreadyExistingCard(cards, payment);
    if (!storedCard) return submit(() => saving$);
    askToReplaceCard({
      onKeep: () => submit(() => saving$),
      onReplace: () => submit(() => replace(storedCard.digitalWalletId)),
    });
  }

  return { saveCard, isSaving };
}
