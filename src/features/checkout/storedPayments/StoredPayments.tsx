import type { Payment } from '@client/contract/commerce/payment';
import { useCallback, useRef, useState } from 'react';
import type { ScrollView } from 'react-native';
import { useSelector } from 'react-redux';
import { merge, onErrorResumeNext, tap } from 'rxjs';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { initialCreditCardPayment } from '@/core/store/checkout';
import { useActions } from '@/core/store/useActions';
import { getWalletCards } from '@/core/store/wallet';
import { manageIsLoadingFlag } from '@/core/streams/manageIsLoadingFlag';
import { useCleanup } from '@/core/streams/useCleanup';
import { fetchAddresses } from '@/core/thunks/addressesActions';
import { fetchWalletCards } from '@/core/thunks/walletActions';
import { ToastService } from '@/core/toasts/ToastService';
import { ScaledText } from '@/ui/base/ScaledText';
import { FooterButton } from '@/ui/controls/FooterButton';
import { scrollToTop } from '@/ui/controls/viewUtils';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { Loading } from '@/ui/screen/Loading';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { TryAgain } from '@/ui/screen/TryAgain';
import { useScreenFocusEffect } from '@/ui/screen/useScreenFocusEffect';
import { CheckoutBillingAddressFormWithPicker } from '../addresses/CheckoutBillingAddressFormWithPicker';
import { cardLayoutStyle, cardStyles } from '../creditCards/CardModalStyles';
import { NicknameField } from '../creditCards/NicknameField';
import { PaymentForm } from '../creditCards/PaymentForm';
import { SavedCreditCardsList } from '../creditCards/SavedCreditCardsList';
import { useBillingAddressForm } from '../creditCards/useBillingAddressForm';
import { MAXIMUM_WALLET_CARDS_COUNT } from '../creditCards/walletCards';
import { useSaveCard } from './useSaveCard';

const actions = { fetchAddresses, fetchWalletCards };
const blankEntry = { payment: initialCreditCardPayment, isValid: false };

/** The account's wallet: its cards and, while there is room, the form for another one. */
export function StoredPayments() {
  const params = useRouteParams('StoredPayments');
  const [autoScanCard, setAutoScanCard] = useState(params?.autoScanCard ?? false);
  const cards = useSelector(getWalletCards);
  const body = useRef<ScrollView>(null);

  // The form is unmounted while anything loads, and starts from these again.
  const [entry, setEntry] = useState(blankEntry);
  const setPayment = useCallback((payment: Payment, isValid: boolean) => setEntry({ payment, isValid }), []);
  const [nickName, setNickName] = useState('');
  const billing = useBillingAddressForm();

  const { saveCard, isSaving } = useSaveCard({
    onSaved: () => {
      setEntry(blankEntry);
      setNickName('');
      billing.reset();
      scrollToTop(body);
    },
    onFailed: () => scrollToTop(body),
  });
  const wallet = useWalletAndAddresses();
  const isLoading = wallet.isLoading || isSaving;
  const canAddCard = cards.length < MAXIMUM_WALLET_CARDS_COUNT;

  return (
    <ScreenLayout
      ref={body}
      withScrollView
      style={cardLayoutStyle}
      header={<CustomHeader title="Stored Payments" centerTitle />}
      footer={
        canAddCard && (
          <FooterButton
            label="Save Card"
            onPress={() => saveCard(entry.payment, nickName, billing.value())}
            isLoading={isLoading}
            disabled={!entry.isValid || !billing.isValid || isLoading}
          />
        )
      }
    >
      <Loading isLoading={isLoading} mustFinish={isSaving} noUnmount>
        <SavedCreditCardsList cards={cards} />
        {wallet.hasFailed && cards.length === 0 && <TryAgain onPress={wallet.tryAgain} />}
        {canAddCard && !isLoading && (
          <>
            <ScaledText accessibilityRole="header" style={cardStyles.heading}>
              Add new Credit or Debit card
            </ScaledText>
            <PaymentForm
              payment={entry.payment}
              setPayment={setPayment}
              focusFirst={cards.length === 0}
              autoScanCard={autoScanCard}
              setAutoScanCard={setAutoScanCard}
            />
            <NicknameField value={nickName} onChange={setNickName} />
            <CheckoutBillingAddressFormWithPicker {...billing.fieldProps} showAddressChangesMessage />
          </>
        )}
      </Loading>
    </ScreenLayout>
  );
}

/** Loads both into the store whenever the screen comes to the front. */
function useWalletAndAddresses() {
  const store = useActions(actions);
  const [isLoading, setIsLoading] = useState(true);
  const [hasFailed, setHasFailed] = useState(false);
  const load = useCallback(() => {
    setHasFailed(false);
    const showFailure = (error: Error) => {
      setHasFailed(true);
      ToastService.showErrorToast(error);
    };
    // The thunks log a failure, which must not end the other request.
    const loading = merge(
      onErrorResumeNext(store.fetchAddresses()),
      onErrorResumeNext(store.fetchWalletCards().pipe(tap({ error: showFailure }))),
    )
      .pipe(manageIsLoadingFlag(setIsLoading))
      .subscribe();
    return () => loading.unsubscribe();
  }, [store]);
  useScreenFocusEffect(load);
  const cleanup = useCleanup();
  return { isLoading, hasFailed, tryAgain: () => cleanup.add(load()) };
}
