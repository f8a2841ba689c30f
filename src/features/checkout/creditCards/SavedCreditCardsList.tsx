import type { WalletCard } from '@client/contract/commerce/wallet';
import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useActions } from '@/core/store/useActions';
import { ignoreLoggedError } from '@/core/streams/ignoreLoggedError';
import { useCleanup } from '@/core/streams/useCleanup';
import { updateWalletCard } from '@/core/thunks/walletActions';
import { palette } from '@/ui/base/palette';
import { SectionErrorBoundary } from '@/ui/base/SectionErrorBoundary';
import { cardShadow, scale } from '@/ui/base/scale';
import { Divider } from '@/ui/display/Divider';
import type { PaymentOptionType } from '../common/checkoutTypes';
import { EditSavedCreditCardModal } from './EditSavedCreditCardModal';
import { SavedCreditCard } from './SavedCreditCard';
import { useCardDeletion } from './useCardDeletion';
import { trackWalletEvent } from './walletCards';

const actions = { updateWalletCard };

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
  const [edited, setEdited] = useState<WalletCard>();
  const edit = (card: WalletCard) => {
    trackWalletEvent('edit', `edit payment: ${card.digitalWalletId}`);
    setEdited(card);
  };
  return (
    <>
      {cards.length > 0 && (
        <View style={styles.box}>
          {cards.map((card, index) => (
            <SectionErrorBoundary key={card.digitalWalletId} name="Stored card" resetKey={card}>
              {index > 0 && <Divider style={styles.divider} />}
              <StoredCard card={card} index={index} onSelect={() => choose(card)} onEdit={() => edit(card)} />
            </SectionErrorBoundary>
          ))}
        </View>
      )}
      {/* Not beside its card: it closes after that has gone. */}
      {edited && (
        <EditSavedCreditCardModal
          key={edited.digitalWalletId}
          card={edited}
          onClose={() => setEdited(undefined)}
        />
      )}
    </>
  );
});

/** Returns a function that makes a card the default one. */
function useDefaultCardChoice(onChosen: () => void) {
  const store = useActions(actions);
  const cleanup = useCleanup();
  return ({ digitalWalletId: cardId, isDefault }: WalletCard) => {
    trackWalletEvent('select', `selected payment: ${cardId}`);
    if (isDefault) return onChosen();
    const change$ = store.updateWalletCard({ cardId, isDefault: true });
    // After a failure the list goes on showing what the store holds.
    cleanup.add(change$.subscribe({ complete: onChosen, error: ignoreLoggedError }));
  };
}

interface StoredCardProps {
  card: WalletCard;
  index: number;
  onSelect: () => void;
  onEdit: () => void;
}

/** It deletes by itself: a slow deletion must not swallow the press on another card. */
function StoredCard(props: StoredCardProps) {
  const remove = useCardDeletion(props.card.digitalWalletId);
  return <SavedCreditCard {...props} onDelete={remove} />;
}

const styles = StyleSheet.create({
  box: { marginBottom: scale(24), borderRadius: scale(4), backgroundColor: palette.pure, ...cardShadow },
  divider: { marginHorizontal: scale(17) },
});
