import type { WalletCard } from '@client/contract/commerce/wallet';
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { ScaledText } from '@/ui/base/ScaledText';
import { Icon } from '@/ui/controls/Icon';
import { FieldGroup } from '@/ui/forms/FieldGroup';
import { CreditCardDisabled } from '@/ui/icons/cardIcons';
import { maskCardNumber } from '@/ui/validation/cardFormatters';
import { creditCardSize, styles } from './PaymentFormStyles';

/** A stored card in the shape of the card form; nothing in it can be changed. */
export function DisabledPaymentForm({
  maskedPan,
  expirationDate,
}: Pick<WalletCard, 'maskedPan' | 'expirationDate'>) {
  return (
    <View>
      <DisabledField text={maskCardNumber(maskedPan)}>
        <View style={styles.icon}>
          <Icon Image={CreditCardDisabled} {...creditCardSize} />
        </View>
      </DisabledField>
      <FieldGroup>
        <DisabledField text={expirationDate} />
        <DisabledField text="•••" />
      </FieldGroup>
    </View>
  );
}

type DisabledFieldProps = { text: string; children?: ReactNode; containerStyle?: StyleProp<ViewStyle> };

function DisabledField({ text, children, containerStyle }: DisabledFieldProps) {
  return (
    <View aria-disabled style={[styles.bordered, styles.row, containerStyle]}>
      {children}
      <ScaledText style={styles.text}>{text}</ScaledText>
    </View>
  );
}
