import { useCallback, useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { catchError, exhaustMap, Subject, startWith } from 'rxjs';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { LaunchDarklyService } from '@/core/flags/LaunchDarklyService';
import { getDefaultPaymentMethod } from '@/core/store/checkout';
import { useActions } from '@/core/store/useActions';
import { getDefaultWalletCard } from '@/core/store/wallet';
import { ignoreLoggedError } from '@/core/streams/ignoreLoggedError';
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
  const [hasLoaded, setHasLoaded] = useState(false);
  const [refetches$] = useState(() => new Subject<void>());

  useEffect(() => {
    if (!isEnabled) return;
    const load = () => store.fetchWalletCards().pipe(catchError(ignoreLoggedError));
    const loads = refetches$.pipe(startWith(undefined), exhaustMap(load)).subscribe(() => setHasLoaded(true));
    return () => {
      loads.unsubscribe();
      setHasLoaded(false);
    };
  }, [isEnabled, refetches$, store]);

  const storedPaymentsLoaded = isEnabled === false || hasLoaded;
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
    refetchWalletCards: useCallback(() => refetches$.next(), [refetches$]),
  };
}
