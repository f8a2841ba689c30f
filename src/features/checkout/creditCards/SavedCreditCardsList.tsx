import type { WalletCard } from '@client/contract/commerce/wallet';
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { logger } from '@/core/api/logger';
import { useActions } from '@/core/store/useActions';
import { ignoreLoggedError } from '@/core/streams/ignoreLoggedError';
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
  const store = useActions(actions);
  const [runSelect] = useTask();
  const [runDelete] = useTask();
  const [cardToEdit, setCardToEdit] = useState<WalletCard>();

  const select = ({ digitalWalletId: cardId, isDefault }: WalletCard) => {
    trackWalletEvent('select', `selected payment: ${cardId}`);
    selectPaymentType?.('credit card');
    if (isDefault) return onSelectCard?.();
    // After a failure the list goes on showing what the store holds.
    runSelect(() => store.updateWalletCard({ cardId, isDefault: true }), {
      complete: onSelectCard,
      error: ignoreLoggedError,
    });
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
        // By now another card may be open.
        complete: () => setCardToEdit((open) => (open?.digitalWalletId === cardId ? undefined : open)),
        error: (error) => {
          logger.error('Error deleting wallet card', error);
          ToastService.showErrorToast(error);
        },
      },
    );

  if (cards.length === 0) return null;
  return (
    <View style={styles.box}>
      {cards.map((card, index) => (
        <SectionErrorBoundary key={card.digitalWalletId} name="Stored card" resetKey={card}>
          {index > 0 && <Divider style={styles.divider} />}
          <SavedCreditCard
            card={card}
            index={index}
            onSelect={() => select(card)}
            onEdit={() => edit(card)}
            onDelete={() => remove(card.digitalWalletId)}
          />
        </SectionErrorBoundary>
      ))}
      {cardToEdit && (
        <EditSavedCreditCardModal
          card={cardToEdit}
          onClose={() => setCardToEdit(undefined)}
          onDelete={remove}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  box: { marginBottom: scale(24), borderRadius: scale(4), backgroundColor: palette.pure, ...cardShadow },
  divider: { marginHorizontal: scale(17) },
});
