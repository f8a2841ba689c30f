import { StyleSheet, View } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { PrivacyWrapper } from '@/ui/base/PrivacyWrapper';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { generateHitSlop, scale } from '@/ui/base/scale';
import { getRadioIcon } from '@/ui/controls/getRadioIcon';
import { Icon } from '@/ui/controls/Icon';
import { IconButton } from '@/ui/controls/IconButton';
import { RadioButton } from '@/ui/controls/RadioButton';
import { PenDisabledIcon } from '@/ui/icons/checkoutFormIcons';
import { PenIcon } from '@/ui/icons/fulfillmentIcons';
import {
  formatCardExpirationDate,
  formatExpirationDateMM,
  formatExpirationDateMMMM,
} from '@/ui/validation/cardFormatters';
import { getCreditCardIcon } from '../common/creditCardIcons';
import { paymentStyles } from './paymentStyles';

const penSize = scale(12);

interface Props {
  /** Only its last four characters are shown. */
  account: string;
  cardType: string;
  /** "MM/YYYY" or "MM/YY". */
  expirationDate: string;
  expired: boolean;
  disabled: boolean;
  selected: boolean;
  onSelect: () => void;
  onEdit: () => void;
}

/** The card that the order would be paid with. An expired one can be edited, but not selected. */
export function CheckoutCreditCardButton({
  account,
  cardType,
  expirationDate,
  expired,
  disabled,
  selected,
  onSelect,
  onEdit,
}: Props) {
  const { expireMonth, expireYear } = formatCardExpirationDate(expirationDate);
  const lastFour = account.slice(-4);
  const isInactive = disabled || expired;
  const text = [paymentStyles.radioLabel, isInactive && paymentStyles.inactive];
  return (
    <View style={styles.row}>
      <RadioButton
        checked={selected}
        disabled={isInactive}
        onPress={onSelect}
        getIcon={getRadioIcon}
        accessibilityLabel={`Pay with credit card ending in ${[...lastFour].join(' ')}, expires ${formatExpirationDateMMMM(expireMonth, expireYear)}`}
        accessibilityHint={selected ? undefined : 'Currently not selected. Select to pay with this card.'}
        buttonStyle={[paymentStyles.radio, styles.radio]}
      >
        <View style={paymentStyles.radioLabelIcon}>
          <Icon
            Image={getCreditCardIcon(cardType, isInactive)}
            imageWidth={scale(34)}
            imageHeight={scale(24)}
          />
        </View>
        <PrivacyWrapper privacy="mask" containerStyle={styles.label}>
          <ScaledText style={text}>
            ending in <ScaledText style={[text, styles.digits]}>{lastFour}</ScaledText>
            <ScaledText style={[text, expired && !disabled && styles.expired]}>
              {` Exp ${formatExpirationDateMM(expireMonth, expireYear)}`}
            </ScaledText>
          </ScaledText>
        </PrivacyWrapper>
      </RadioButton>
      <IconButton
        accessibilityLabel="Edit Credit Card Information"
        disabled={disabled}
        onPress={onEdit}
        hitSlop={generateHitSlop(penSize)}
        Icon={<Icon Image={disabled ? PenDisabledIcon : PenIcon} imageSize={penSize} />}
        style={styles.pen}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginHorizontal: scale(8) },
  radio: { flex: 1, flexBasis: 0 },
  label: { flexShrink: 1, maxWidth: scale(220) },
  digits: { fontWeight: FontWeight.Demi },
  expired: { color: palette.orvaneRed },
  pen: { padding: scale(9) },
});
