import { useState } from 'react';
import { useSelector } from 'react-redux';
import { getWalletCards } from '@/core/store/wallet';

interface LastSavedCreditCard {
  lastSavedCcId: string | undefined;
  /** The cart's card payment at the time the card appeared in the wallet. */
  lastSavedCcPaymentInstructionId: string | undefined;
}

const none: LastSavedCreditCard = { lastSavedCcId: undefined, lastSavedCcPaymentInstructionId: undefined };

/** Notices a card joining the wallet, so that the checkout can tell whether the card just paid with was saved. */
export function useLastSavedCreditCard(paymentInstructionId: string | undefined): LastSavedCreditCard {
  const cards = useSelector(getWalletCards);
  const [previousCards, setPreviousCards] = useState(cards);
  const [lastSaved, setLastSaved] = useState(none);
  if (cards !== previousCards) {
    setPreviousCards(cards);
    if (cards.length > previousCards.length) {
      const knownIds = previousCards.map(({ digitalWalletId }) => digitalWalletId);
      setLastSaved({
        lastSavedCcId: cards.find(({ digitalWalletId }) => !knownIds.includes(digitalWalletId))
          ?.digitalWalletId,
        lastSavedCcPaymentInstructionId: paymentInstructionId,
      });
    }
  }
  return lastSaved;
}
