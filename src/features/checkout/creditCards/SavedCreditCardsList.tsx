import type { Payment } from '@client/contract/commerce/payment';
import type { WalletCard } from '@client/contract/commerce/wallet';
import { Fragment, memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { switchMap } from 'rxjs';
import { logger } from '@/core/api/logger';
import { initialCreditCardPayment } from '@/core/store/checkout';
import { useActions } from '@/core/store/useActions';
import { ignoreLoggedError } from '@/core/streams/ignoreLoggedError';
import { useCleanup } from '@/core/streams/useCleanup';
import { useTask } from '@/core/streams/useTask';
import { deleteWalletCard, fetchWalletCards, updateWalletCard } from '@/core/thunks/walletActions';
import { ToastService } from '@/core/toasts/ToastService';
import { palette } from '@/ui/base/palette';
import { cardShadow, scale } from '@/ui/base/scale';
import { Divider } from '@/ui/display/Divider';
import type { PaymentOptionType } from '../common/checkoutTypes';
import { EditSavedCreditCardModal } from './EditSavedCreditCardModal';
import { SavedCreditCard } from './SavedCreditCard';
import { trackWalletEvent } from './walletCards';

const actions = { deleteWalletCard, fetchWalletCards, updateWalletCard };

type SavedCreditCardsListProps = {
  cards: readonly WalletCard[];
  /** Choosing a stored card blanks the typed one. */
  setLocalPayment?: (payment: Payment) => void;
  selectPaymentType?: (type: PaymentOptionType) => void;
  /** Called once the chosen card is the default in the store. */
  onSelectCard?: () => void;
};

/** The wallet's cards, each to be made the default, edited or deleted. Every change reloads the wallet. */
export const SavedCreditCardsList = memo(function SavedCreditCardsList({
  cards,
  setLocalPayment,
  selectPaymentType,
  onSelectCard,
}: SavedCreditCardsListProps) {
  const store = useActions(actions);
  const cleanup = useCleanup();
  const [runSelect] = useTask();
  const [runDelete] = useTask();
  const [cardToEdit, setCardToEdit] = useState<WalletCard>();
  const stopEditing = () => setCardToEdit(undefined);

  // After a failure, here or in `select`, the list goes on showing what the store holds.
  const reload = () => cleanup.add(store.fetchWalletCards().subscribe({ error: ignoreLoggedError }));

  const select = ({ digitalWalletId: cardId, isDefault }: WalletCard) => {
    trackWalletEvent('select', `selected payment: ${cardId}`);
    setLocalPayment?.(initialCreditCardPayment);
    selectPaymentType?.('credit card');
    if (isDefault) return onSelectCard?.();
    runSelect(
      () =>
        store.updateWalletCard({ cardId, isDefault: true }).pipe(switchMap(() => store.fetchWalletCards())),
      { complete: onSelectCard, error: ignoreLoggedError },
    );
  };

  const edit = (card: WalletCard) => {
    trackWalletEvent('edit', `edit payment: ${card.digitalWalletId}`);
    setCardToEdit(card);
  };

  const remove = (cardId: string) =>
    runDelete(
      () => {
        trackWalletEvent('delete', `deleted payment: ${cardId}`);
        return store.deleteWalletCard(cardId);
      },
      {
        complete: () => {
          reload();
          stopEditing();
        },
        error: (error) => {
          logger.error('Error deleting wallet card', error);
          ToastService.showErrorToast(error);
          // The card may be deleted, and only the response lost.
          reload();
        },
      },
    );

  if (cards.length === 0) return null;
  return (
    <View style={styles.box}>
      {cards.map((card, index) => (
        <Fragment key={card.digitalWalletId}>
          {index > 0 && <Divider style={styles.divider} />}
          <SavedCreditCard
            card={card}
            index={index}
            onSelect={() => select(card)}
            onEdit={() => edit(card)}
            onDelete={() => remove(card.digitalWalletId)}
          />
        </Fragment>
      ))}
      {cardToEdit && (
        <EditSavedCreditCardModal
          card={cardToEdit}
          onClose={stopEditing}
          onDelete={remove}
          refetchWalletCards={reload}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  box: { marginBottom: scale(24), borderRadius: scale(4), backgroundColor: palette.pure, ...cardShadow },
  divider: { marginHorizontal: scale(17) },
});
