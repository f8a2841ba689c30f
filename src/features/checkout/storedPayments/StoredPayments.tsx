import type { Payment } from '@client/contract/commerce/payment';
import { useCallback, useRef, useState } from 'react';
import type { ScrollView } from 'react-native';
import { useSelector } from 'react-redux';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { initialCreditCardPayment } from '@/core/store/checkout';
import { useActions } from '@/core/store/useActions';
import { getWalletCards } from '@/core/store/wallet';
import { useObservable } from '@/core/streams/useObservable';
import { fetchAddresses } from '@/core/thunks/addressesActions';
import { fetchWalletCards } from '@/core/thunks/walletActions';
import { ScaledText } from '@/ui/base/ScaledText';
import { FooterButton } from '@/ui/controls/FooterButton';
import { scrollToTop } from '@/ui/controls/viewUtils';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { Loading } from '@/ui/screen/Loading';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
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

  // The form is unmounted while a card is saved, and starts from these again.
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
  const store = useActions(actions);
  const addresses = useObservable(() => store.fetchAddresses());
  const wallet = useObservable(() => store.fetchWalletCards());
  const isLoading = addresses.loading || wallet.loading || isSaving;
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
