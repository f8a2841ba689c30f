import type { Address } from '@client/contract/customer/address';
import { useRef, useState } from 'react';
import { type ScrollView, StyleSheet } from 'react-native';
import { useIsRegistered, useUserProfile } from '@/core/api/useUserProfile';
import { initialAddress } from '@/core/store/addresses';
import { constructAddress } from '@/features/fulfillment/common/deliveryAddressUtils';
import { ErrorPlaceholder } from '@/ui/base/ErrorPlaceholder';
import { scale } from '@/ui/base/scale';
import { FooterButton } from '@/ui/controls/FooterButton';
import { scrollToTop } from '@/ui/controls/viewUtils';
import { commonStyles } from '@/ui/display/commonStyles';
import { useForm } from '@/ui/forms/useForm';
import { FullScreenModal } from '@/ui/modals/FullScreenModal';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { emptyUnmountStyle, Loading } from '@/ui/screen/Loading';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { getAddressFieldOrder } from '../addresses/CheckoutAddressForm';
import { CheckoutBillingAddressFormWithPicker } from '../addresses/CheckoutBillingAddressFormWithPicker';
import { useEmailIsAlreadyRegistered } from '../addresses/useEmailIsAlreadyRegistered';
import { GiftCardError } from './GiftCardError';
import { GiftCardsFields } from './GiftCardsFields';
import { GiftCardsInfo } from './GiftCardsInfo';
import { constructErrorMessage, EmptyGiftCardError, giftCardFocus } from './giftCardUtils';
import { useGiftCardPayment } from './useGiftCardPayment';

const blankCard = { cardNumber: '', pin: '' };

/** The screen on which the shopper pays for the order, or a part of it, with a gift card. */
export function CheckoutGiftCardForm() {
  const profile = useUserProfile();
  const isRegistered = useIsRegistered();
  const [blankAddress] = useState<Address>(() => constructAddress(initialAddress, profile));
  const card = useForm(blankCard, giftCardFocus);
  const billing = useForm(blankAddress, { order: getAddressFieldOrder(isRegistered) });
  const emailIsAlreadyRegistered = useEmailIsAlreadyRegistered(billing.useField('email1').value);

  const scrollView = useRef<ScrollView>(null);
  const [isInfoShown, setIsInfoShown] = useState(false);
  const hideInfo = () => setIsInfoShown(false);
  const { apply, isLoading, needsAddress, giftCardError, addressError, clearGiftCardError } =
    useGiftCardPayment(() => scrollToTop(scrollView));

  const isComplete = card.form.isValid && (!needsAddress || billing.form.isValid);
  return (
    <ScreenLayout
      ref={scrollView}
      withScrollView
      style={{ container: commonStyles.pureBackground, scrollViewContent: styles.content }}
      header={<CustomHeader title="Enter Gift Card" centerTitle />}
      footer={
        <FooterButton
          label="Apply Gift Card"
          onPress={() => card.onSubmit((values) => apply(values, billing.value()))}
          isLoading={isLoading}
          disabled={!isComplete || isLoading || !!giftCardError}
        />
      }
      popup={
        <FullScreenModal
          isVisible={isInfoShown}
          accessibilityLabel="Gift Card Information"
          onBackButtonPress={hideInfo}
        >
          <GiftCardsInfo onBackButtonPress={hideInfo} />
        </FullScreenModal>
      }
    >
      <Loading isLoading={isLoading} mustFinish noUnmount noUnmountStyle={emptyUnmountStyle}>
        {giftCardError && (
          <GiftCardError
            errorMessage={constructErrorMessage(giftCardError)}
            showContactUsLink={!(giftCardError instanceof EmptyGiftCardError)}
          />
        )}
        {addressError && <ErrorPlaceholder errorMessage={addressError} style={styles.addressError} />}
        <GiftCardsFields
          useField={card.useField}
          hasExternalError={!!giftCardError}
          onInfoButtonPress={() => setIsInfoShown(true)}
          clearError={clearGiftCardError}
        />
        {needsAddress && (
          <CheckoutBillingAddressFormWithPicker
            addresses={[blankAddress]}
            selectedAddressId={blankAddress.addressId}
            useField={billing.useField}
            updateForm={billing.updateForm}
            focusField={billing.focusField}
            isUserLogged={isRegistered}
            emailIsAlreadyRegistered={emailIsAlreadyRegistered}
          />
        )}
      </Loading>
    </ScreenLayout>
  );
}

const styles = StyleSheet.create({
  content: { padding: scale(16) },
  addressError: { marginTop: 0, marginBottom: scale(8) },
});
