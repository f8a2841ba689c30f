import { useState } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { scale } from '@/ui/base/scale';
import { Icon } from '@/ui/controls/Icon';
import { IconButton } from '@/ui/controls/IconButton';
import { InfoButton } from '@/ui/controls/InfoButton';
import { PasswordField } from '@/ui/forms/PasswordField';
import { RequiredStepsInfo } from '@/ui/forms/RequiredStepsInfo';
import { TextField } from '@/ui/forms/TextField';
import type { Form } from '@/ui/forms/useForm';
import { ScanCardIcon } from '@/ui/icons/cardIcons';
import { GiftCardScanModal } from '@/ui/media/GiftCardScanModal';
import { hasValidLength, isRequired } from '@/ui/validation/formValidators';
import { cameraIconHitSlop, cameraIconSize } from '../creditCards/PaymentFormStyles';
import {
  extractGiftCardNumber,
  formatGiftCardNumber,
  type GiftCardValues,
  giftCardNumberMaxLength,
  giftCardNumberMinLength,
  giftCardPinMaxLength,
  giftCardPinMinLength,
} from './giftCardUtils';

const numberLabel = 'Gift Card Number';
const pinLabel = 'Gift Card PIN';
const numberChecks = [
  isRequired(numberLabel),
  hasValidLength(numberLabel, giftCardNumberMinLength, giftCardNumberMaxLength),
];
const pinChecks = [
  isRequired(pinLabel),
  hasValidLength(pinLabel, giftCardPinMinLength, giftCardPinMaxLength),
];
const numberFormatter = { internalToVisual: formatGiftCardNumber, visualToInternal: extractGiftCardNumber };

interface Props extends Pick<Form<GiftCardValues>, 'useField'> {
  /** The screen shows an error about the card, so both fields offer their clear buttons. */
  hasExternalError: boolean;
  giftCardNumberStyle?: StyleProp<ViewStyle>;
  onInfoButtonPress: () => void;
  /** Called on every change of either field. */
  clearError?: () => void;
}

/** The number and PIN of a gift card. The number can be scanned. */
export function GiftCardsFields({
  useField,
  hasExternalError,
  giftCardNumberStyle,
  onInfoButtonPress,
  clearError,
}: Props) {
  const cardNumber = useField('cardNumber', numberChecks);
  const pin = useField('pin', pinChecks);
  const [isScanning, setIsScanning] = useState(false);
  const shared = {
    isRequired: true,
    keyboardType: 'number-pad',
    privacy: 'mask',
    clearable: true,
    hasExternalError,
    onChangeValue: clearError,
    onClear: clearError,
  } as const;
  return (
    <>
      <TextField
        {...shared}
        field={cardNumber}
        label={numberLabel}
        placeholder="Enter your Gift Card Number"
        returnKeyType="done"
        formatter={numberFormatter}
        containerStyle={giftCardNumberStyle}
        labelIcon={
          <InfoButton
            accessibilityLabel="Gift card details"
            accessibilityHint="More information regarding gift cards"
            onPress={onInfoButtonPress}
          />
        }
        rightActionComponent={
          <IconButton
            accessibilityLabel="Scan gift card card"
            accessibilityHint="Use your camera to scan a gift card"
            hitSlop={cameraIconHitSlop}
            onPress={() => setIsScanning(true)}
            Icon={<Icon Image={ScanCardIcon} imageSize={cameraIconSize} />}
          />
        }
      />
      <PasswordField
        {...shared}
        field={pin}
        label={pinLabel}
        placeholder="Enter your Gift Card PIN"
        showRules={false}
        autoComplete="off"
        noMarginBottom
      />
      <RequiredStepsInfo style={styles.required} />
      <GiftCardScanModal
        isVisible={isScanning}
        onClose={() => setIsScanning(false)}
        onCardMatch={(scanned) => {
          cardNumber.setValue(scanned);
          clearError?.();
        }}
      />
    </>
  );
}

const styles = StyleSheet.create({ required: { marginTop: scale(8), marginBottom: scale(24) } });
