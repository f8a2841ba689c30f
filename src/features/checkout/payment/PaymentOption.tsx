import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { getRadioIcon } from '@/ui/controls/getRadioIcon';
import { Icon } from '@/ui/controls/Icon';
import { RadioButton } from '@/ui/controls/RadioButton';
import { CreditCard, CreditCardDisabled } from '@/ui/icons/cardIcons';
import {
  ApplePay,
  ApplePayDisabled,
  GooglePayDisabledLogoWhiteBackground,
  GooglePayLogoWhiteBackground,
  PayPal,
  PayPalDisabled,
} from '@/ui/icons/walletMarks';
import type { PaymentOptionType } from '../common/checkoutTypes';
import { paymentStyles } from './paymentStyles';

const looks = {
  'credit card': {
    label: 'Credit or Debit Card',
    spoken: 'Pay with Credit Card',
    icons: { enabled: CreditCard, disabled: CreditCardDisabled },
    size: { imageWidth: scale(16), imageHeight: scale(12) },
  },
  'apple pay': {
    label: 'Buy with  Apple Pay',
    spoken: 'Pay with  Apple Pay',
    icons: { enabled: ApplePay, disabled: ApplePayDisabled },
    size: { imageWidth: scale(40), imageHeight: scale(28) },
  },
  'google pay': {
    label: 'Buy with  Google Pay',
    spoken: 'Pay with  Google Pay',
    icons: { enabled: GooglePayLogoWhiteBackground, disabled: GooglePayDisabledLogoWhiteBackground },
    size: { imageWidth: scale(53), imageHeight: scale(28) },
  },
  paypal: {
    label: 'Buy with  PayPal',
    spoken: 'Pay with  PayPal',
    icons: { enabled: PayPal, disabled: PayPalDisabled },
    size: { imageWidth: scale(40), imageHeight: scale(16) },
  },
};

interface Props {
  type: PaymentOptionType;
  selected?: boolean;
  disabled?: boolean;
  onSelect: (type: PaymentOptionType) => void;
  /** Draws a line below. */
  divided?: boolean;
  withCustomRadioIcon?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** One way to pay, as a radio button. */
export const PaymentOption = memo(function PaymentOption({
  type,
  selected = false,
  disabled = false,
  onSelect,
  divided = false,
  withCustomRadioIcon = false,
  style,
}: Props) {
  const { label, spoken, icons, size } = looks[type];
  return (
    <View style={[styles.row, divided && styles.divided, style]}>
      <RadioButton
        checked={selected}
        disabled={disabled}
        onPress={() => onSelect(type)}
        accessibilityLabel={spoken}
        accessibilityHint={
          selected ? 'Currently selected' : `Currently not selected. Select to pay with ${type}.`
        }
        getIcon={withCustomRadioIcon ? getRadioIcon : undefined}
        buttonStyle={paymentStyles.radio}
      >
        <View style={paymentStyles.radioLabelIcon}>
          <Icon Image={disabled ? icons.disabled : icons.enabled} {...size} />
        </View>
        <ScaledText style={[paymentStyles.radioLabel, disabled && paymentStyles.inactive]}>
          {label}
        </ScaledText>
      </RadioButton>
    </View>
  );
});

const styles = StyleSheet.create({
  row: { marginHorizontal: scale(8) },
  divided: { borderBottomWidth: 1, borderBottomColor: palette.lightGray },
});
