import type { WalletCard } from '@client/contract/commerce/wallet';
import { memo, useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Subscription } from 'rxjs';
import { logger } from '@/core/api/logger';
import { useActions } from '@/core/store/useActions';
import { toItsEnd } from '@/core/streams/toItsEnd';
import { useTask } from '@/core/streams/useTask';
import { deleteWalletCard, updateWalletCard } from '@/core/thunks/walletActions';
import { ToastService } from '@/core/toasts/ToastService';
import { palette } from '@/ui/base/palette';
import { SectionErrorBoundary } from '@/ui/base/SectionErrorBoundary';
import { cardShadow, scale } from '@/ui/base/scale';
import { Divider } from '@/ui/display/Divider';
import type { PaymentOptionType } from '../common/checkoutTypes';
import { EditSavedCreditCardModal } from './EditSavedCreditCardModal';
import { SavedCreditCard } from './SavedCreditCard';
import { trackWalletEvent } from './walletCards';

const actions = { deleteWalletCard, updateWalletCard };

interface Props {
  cards: readonly WalletCard[];
  selectPaymentType?: (type: PaymentOptionType) => void;
  /** Called once the chosen card is the default in the store. */
  onSelectCard?: () => void;
}

/** The wallet's cards, each to be made the default, edited or deleted. */
export const SavedCreditCardsList = memo(function SavedCreditCardsList({
  cards,
  selectPaymentType,
  onSelectCard,
}: Props) {
  const choose = useDefaultCardChoice(() => {
    // Not before: the checkout pays with the default card, and drops the choice while there is none.
    selectPaymentType?.('credit card');
    onSelectCard?.();
  });
  if (cards.length === 0) return null;
  return (
    <View style={styles.box}>
      {cards.map((card, index) => (
        <SectionErrorBoundary key={card.digitalWalletId} name="Stored card" resetKey={card}>
          {index > 0 && <Divider style={styles.divider} />}
          <StoredCard card={card} index={index} onSelect={() => choose(card)} />
        </SectionErrorBoundary>
      ))}
    </View>
  );
});

/** Returns a function that makes a card the default one. Only the latest choice reports its success. */
function useDefaultCardChoice(onChosen: () => void) {
  const store = useActions(actions);
  const latest = useRef({ cardId: '', change: Subscription.EMPTY });
  useEffect(() => () => latest.current.change.unsubscribe(), []);
  return ({ digitalWalletId: cardId, isDefault }: WalletCard) => {
    trackWalletEvent('select', `selected payment: ${cardId}`);
    const { current } = latest;
    if (current.change.closed && isDefault) return onChosen();
    if (!current.change.closed && current.cardId === cardId) return;
    current.change.unsubscribe();
    const change = store
      .updateWalletCard({ cardId, isDefault: true })
      // After a failure the list goes on showing what the store holds.
      .subscribe({ complete: onChosen, error: ToastService.showErrorToast });
    latest.current = { cardId, change };
  };
}

type StoredCardProps = { card: WalletCard; index: number; onSelect: () => void };

/** It deletes by itself: a slow deletion must not swallow the press on another card. */
function StoredCard({ card, index, onSelect }: StoredCardProps) {
  const cardId = card.digitalWalletId;
  const store = useActions(actions);
  const [runDelete] = useTask();
  const [isEditing, setIsEditing] = useState(false);
  const closeModal = () => setIsEditing(false);

  const edit = () => {
    trackWalletEvent('edit', `edit payment: ${cardId}`);
    setIsEditing(true);
  };

  const remove = () =>
    runDelete(
      () => {
        trackWalletEvent('delete', `deleted payment: ${cardId}`);
        return toItsEnd(store.deleteWalletCard(cardId), { onUnheardError: ToastService.showErrorToast });
      },
      {
        complete: closeModal,
        error: (error) => {
          logger.error('Error deleting wallet card', error);
          ToastService.showErrorToast(error);
        },
      },
    );

  return (
    <>
      <SavedCreditCard card={card} index={index} onSelect={onSelect} onEdit={edit} onDelete={remove} />
      {isEditing && <EditSavedCreditCardModal card={card} onClose={closeModal} onDelete={remove} />}
    </>
  );
}

const styles = StyleSheet.create({
  box: { marginBottom: scale(24), borderRadius: scale(4), backgroundColor: palette.pure, ...cardShadow },
  divider: { marginHorizontal: scale(17) },
});
