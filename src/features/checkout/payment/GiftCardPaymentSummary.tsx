import type { PaymentInstruction } from '@client/contract/commerce/payment';
import { StyleSheet, type TextStyle, View } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { ownSize } from '@/ui/base/ownSize';
import { PrivacyWrapper } from '@/ui/base/PrivacyWrapper';
import { ScaledText } from '@/ui/base/ScaledText';
import { generateHitSlop, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { IconButton } from '@/ui/controls/IconButton';
import { Price } from '@/ui/display/Price';
import { GiftCardIcon } from '@/ui/icons/accountIcons';
import { DarkClearIcon } from '@/ui/icons/paymentIcons';
import { LoadingIndicator } from '@/ui/screen/LoadingIndicator';
import { cardIconSize, paymentStyles } from './paymentStyles';

interface Props {
  giftCardPayment: PaymentInstruction;
  onGiftCardRemove: (id: string) => void;
  isRemovingGiftCard: boolean;
}

/** The gift card that is applied to the order. */
export function GiftCardPaymentSummary({
  giftCardPayment: { id, account, amount, remainingBalance = 0 },
  onGiftCardRemove,
  isRemovingGiftCard,
}: Props) {
  if (isRemovingGiftCard) return <LoadingIndicator visible style={styles.removing} />;
  return (
    <View style={[paymentStyles.card, styles.card]}>
      <View style={styles.titleRow}>
        <Icon Image={GiftCardIcon} {...cardIconSize} />
        <PrivacyWrapper privacy="mask" containerStyle={styles.title}>
          <ScaledText style={typography.smallDemi}>
            {'Gift Card\u00a0'}
            {!!account && <ScaledText style={styles.book}>{'ending in\u00a0'}</ScaledText>}
            {account?.slice(-4)}
          </ScaledText>
        </PrivacyWrapper>
        <IconButton
          accessibilityLabel="Remove Gift Card"
          onPress={() => onGiftCardRemove(id)}
          hitSlop={generateHitSlop(scale(10))}
          Icon={<Icon Image={DarkClearIcon} />}
        />
      </View>
      <Amount label="Remaining Gift Card Balance:" dollars={remainingBalance} style={typography.smallDemi} />
      <Amount label="Amount Applied:" dollars={-amount} style={styles.book} />
    </View>
  );
}

const Amount = ({ label, dollars, style }: { label: string; dollars: number; style: TextStyle }) => (
  <PrivacyWrapper privacy="mask" containerStyle={styles.amount}>
    <ScaledText style={style}>
      {`${label}\u00a0`}
      <Price price={dollars} style={style} />
    </ScaledText>
  </PrivacyWrapper>
);

const styles = StyleSheet.create({
  card: { gap: scale(4), paddingVertical: scale(12), paddingHorizontal: scale(16) },
  // As high as the card, so that the options below stay in place.
  removing: { ...ownSize, height: scale(98) },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: scale(10) },
  title: { flex: 1 },
  book: { ...typography.small, fontWeight: FontWeight.Book },
  amount: { marginLeft: scale(30) },
});
