import type { WalletCard } from '@client/contract/commerce/wallet';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { logger } from '@/core/api/logger';
import { getIsSavingAddress } from '@/core/store/addresses';
import { useActions } from '@/core/store/useActions';
import { getIsLoadingWalletCards, getWalletCards } from '@/core/store/wallet';
import { useTask } from '@/core/streams/useTask';
import { updateWalletCard } from '@/core/thunks/walletActions';
import { ToastService } from '@/core/toasts/ToastService';
import { showAlert } from '@/platform/system/alert';
import { PrivacyWrapper } from '@/ui/base/PrivacyWrapper';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { DeleteButton } from '@/ui/controls/DeleteButton';
import { FooterButton } from '@/ui/controls/FooterButton';
import { FullScreenModal } from '@/ui/modals/FullScreenModal';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { formatCardExpirationDate, isCardExpired } from '@/ui/validation/cardFormatters';
import { CheckoutBillingAddressFormWithPicker } from '../addresses/CheckoutBillingAddressFormWithPicker';
import { BillingAddressSummary } from './BillingAddressSummary';
import { cardLayoutStyle, cardStyles } from './CardModalStyles';
import { DisabledPaymentForm } from './DisabledPaymentForm';
import { NicknameField } from './NicknameField';
import { useBillingAddressForm } from './useBillingAddressForm';
import { useCardDeletion } from './useCardDeletion';
import { trackWalletEvent } from './walletCards';

const actions = { updateWalletCard };
const title = 'Edit Payment Card';

interface Props {
  card: WalletCard;
  /** Called once the modal has left. */
  onClose: () => void;
}

/** Changes the nickname and billing address of a stored card, or deletes it. Shows while the wallet holds the card. */
export function EditSavedCreditCardModal({ card, onClose }: Props) {
  const cardId = card.digitalWalletId;
  const [isVisible, setIsVisible] = useState(true);
  const close = () => setIsVisible(false);
  const isStored = useSelector(getWalletCards).some(({ digitalWalletId }) => digitalWalletId === cardId);
  const remove = useCardDeletion(cardId, close);
  const store = useActions(actions);
  const [run] = useTask();
  const [nickName, setNickName] = useState(card.nickName);
  const [isEditingAddress, setIsEditingAddress] = useState(false);
  const billing = useBillingAddressForm({ focusFirst: true });
  const isLoadingWallet = useSelector(getIsLoadingWalletCards);
  const isSavingAddress = useSelector(getIsSavingAddress);
  const isBusy = isLoadingWallet || isSavingAddress;
  const isExpired = isCardExpired(formatCardExpirationDate(card.expirationDate));

  const update = () =>
    run(
      () => {
        trackWalletEvent('update', `updated payment: ${cardId}`);
        const address = isEditingAddress ? billing.value() : card.address;
        return store.updateWalletCard({ cardId, nickName, address });
      },
      {
        complete: close,
        error: (error) => {
          ToastService.showErrorToast('There was a problem updating your card!');
          logger.error('Error updating wallet card', error);
        },
      },
    );

  const askToDelete = () =>
    showAlert('Are you sure you want to delete this card?', '', [
      { text: 'CANCEL', style: 'cancel' },
      { text: 'DELETE', style: 'destructive', onPress: remove },
    ]);

  return (
    <FullScreenModal
      isVisible={isVisible && isStored}
      accessibilityLabel={title}
      onBackButtonPress={close}
      onModalHide={onClose}
    >
      <ScreenLayout
        withScrollView
        style={cardLayoutStyle}
        header={
          <CustomHeader
            title={title}
            centerTitle
            onBackButtonPress={close}
            rightComponent={<DeleteButton handleDelete={askToDelete} />}
          />
        }
        footer={
          <FooterButton
            label="Update Card"
            onPress={update}
            isLoading={isBusy}
            disabled={!billing.isValid || isBusy || isExpired}
          />
        }
      >
        <ScaledText accessibilityRole="header" style={cardStyles.sectionTitle}>
          Card Details
        </ScaledText>
        <NicknameField value={nickName} onChange={setNickName} />
        <PrivacyWrapper privacy="mask" containerStyle={styles.card}>
          <DisabledPaymentForm maskedPan={card.maskedPan} expirationDate={card.expirationDate} />
        </PrivacyWrapper>
        {isEditingAddress ? (
          <CheckoutBillingAddressFormWithPicker {...billing.fieldProps} showAddressChangesMessage />
        ) : (
          <BillingAddressSummary address={card.address} onEdit={() => setIsEditingAddress(true)} />
        )}
      </ScreenLayout>
    </FullScreenModal>
  );
}

const styles = StyleSheet.create({ card: { marginTop: -scale(8), marginBottom: scale(16) } });
