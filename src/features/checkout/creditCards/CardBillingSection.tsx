import { StyleSheet, View } from 'react-native';
import { scale } from '@/ui/base/scale';
import { CheckboxWithLabel } from '@/ui/controls/CheckboxWithLabel';
import { RequiredStepsInfo } from '@/ui/forms/RequiredStepsInfo';
import { CheckoutBillingAddressFormWithPicker } from '../addresses/CheckoutBillingAddressFormWithPicker';
import { BillingAddressSummary } from './BillingAddressSummary';
import { cardStyles } from './CardModalStyles';
import type { CardBilling, CardBillingProps } from './useCardBilling';

interface Props extends Pick<CardBillingProps, 'isOrderShippable'> {
  billing: CardBilling;
  /** Shown while the shipping address is the billing address. */
  summarizedAddress: CardBillingProps['shippingAddress'];
  isSubmitting: boolean;
  closeModal: () => void;
}

/** The lower half of the card modal. */
export function CardBillingSection({
  billing,
  isOrderShippable,
  summarizedAddress,
  isSubmitting,
  closeModal,
}: Props) {
  return (
    <>
      {isOrderShippable && (
        <CheckboxWithLabel
          text="Billing address is the same as Shipping address"
          selected={billing.isSameAsShipping}
          onPress={billing.toggleSameAsShipping}
          containerStyle={cardStyles.checkbox}
        />
      )}
      {billing.isUsingShippingAddress ? (
        <>
          <RequiredStepsInfo style={cardStyles.requiredStep} />
          {summarizedAddress && <BillingAddressSummary address={summarizedAddress} />}
        </>
      ) : (
        <View style={styles.form}>
          <CheckoutBillingAddressFormWithPicker
            {...billing.fieldProps}
            isScreenLoading={isSubmitting}
            closeParentModal={closeModal}
          />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({ form: { marginTop: scale(12) } });
