import { useCallback, useEffect } from 'react';
import { useSelector } from 'react-redux';
import { of } from 'rxjs';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { LaunchDarklyService } from '@/core/flags/LaunchDarklyService';
import { getDefaultPaymentMethod } from '@/core/store/checkout';
import { useActions } from '@/core/store/useActions';
import { getDefaultWalletCard } from '@/core/store/wallet';
import { ignoreLoggedError } from '@/core/streams/ignoreLoggedError';
import { useCleanup } from '@/core/streams/useCleanup';
import { useLoaded } from '@/core/streams/useLoaded';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { useValueObservable } from '@/core/streams/useValueObservable';
import { setDefaultPaymentMethod } from '@/core/thunks/checkoutActions';
import { fetchWalletCards } from '@/core/thunks/walletActions';

const actions = { fetchWalletCards, setDefaultPaymentMethod };

/** Loads a member's stored cards, and keeps the remembered payment method in step with the default one. */
export function useStoredPayments(isRegistered: boolean) {
  const store = useActions(actions);
  const flag = useValueObservable(
    () => LaunchDarklyService.retrieveFlag$(LaunchDarklyFlags.EnableStoredPayments, false),
    [],
    undefined,
  );
  // Undefined until the flag is known.
  const isEnabled: boolean | undefined = isRegistered ? flag : false;
  // It emits in any case: what was loaded before a sign-out must not count after the next sign-in.
  const { data: wallet } = useLoaded((isOn) => (isOn ? store.fetchWalletCards() : of(undefined)), isEnabled);
  const storedPaymentsLoaded = isEnabled === false || !!wallet;
  const cleanup = useCleanup();
  const refetchWalletCards = useCallback(
    () => cleanup.add(store.fetchWalletCards().subscribe({ error: ignoreLoggedError })),
    [store, cleanup],
  );

  const defaultCardId = useSelector(getDefaultWalletCard)?.digitalWalletId;
  const remembered = useSelector(getDefaultPaymentMethod);
  const rememberCard = useStableCallback((cardId: string | undefined) => {
    if (remembered?.type !== 'credit card' || remembered.cardId === cardId) return;
    store.setDefaultPaymentMethod(cardId ? { type: 'credit card', cardId } : undefined);
  });
  useEffect(() => {
    if (storedPaymentsLoaded) rememberCard(defaultCardId);
  }, [storedPaymentsLoaded, defaultCardId]);

  return {
    enableStoredPayments: !!isEnabled,
    storedPaymentsLoaded,
    storedCardId: isEnabled ? defaultCardId : undefined,
    refetchWalletCards,
  };
}
