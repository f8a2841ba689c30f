import type { OrderPaymentInstruction } from '@client/contract/commerce/order';
import { PaymentMethod } from '@client/contract/commerce/paymentEnums';
import { StyleSheet, View } from 'react-native';
import { hasPayPalPayment, isPayPalPayment } from '@/features/checkout/common/paymentHelpers';
import { PrivacyWrapper } from '@/ui/base/PrivacyWrapper';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { Divider } from '@/ui/display/Divider';
import { Price } from '@/ui/display/Price';
import type { OrderInfo } from '../common/orderInfo';
import { DetailRow } from './DetailRow';
import { orderDetailsStyles } from './orderDetailsStyles';

const formatAccount = (account: string) => account.slice(-4);

const isGiftCardRefund = ({ paymentMethod, account, amount }: OrderPaymentInstruction) =>
  paymentMethod === PaymentMethod.GiftCard && !!account && amount < 0;

function constructPaymentHeading(payment: OrderPaymentInstruction) {
  const { paymentMethod, account, payPalEmail, description } = payment;
  if (account && isGiftCardRefund(payment))
    return `Refund issued to a new\n Gift Card ending in ${formatAccount(account)}`;
  if (isPayPalPayment(payment) && payPalEmail) return `PayPal: ${payPalEmail}`;
  return paymentMethod && account ? `${paymentMethod} ending in ${formatAccount(account)}` : description;
}

const constructAmountInformation = (payment: OrderPaymentInstruction) =>
  isGiftCardRefund(payment)
    ? { label: 'Amount: ', amount: -payment.amount }
    : { label: 'Amount paid: ', amount: payment.amount };

export function OrderDetailsPayment({ orderInfo }: { orderInfo: OrderInfo }) {
  const { paymentInstructions, billingAddress: address } = orderInfo;
  return (
    <>
      <ScaledText accessibilityRole="header" style={orderDetailsStyles.titleStyle}>
        Payment Details
      </ScaledText>
      <DetailRow label="Payment Method">
        <View style={styles.payments}>
          {paymentInstructions.map((payment, index) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: payments have no id, may be equal, and never move
            <Payment key={index} payment={payment} />
          ))}
        </View>
      </DetailRow>
      {address && (
        <PrivacyWrapper privacy="mask">
          <Divider style={orderDetailsStyles.inset} />
          <DetailRow label="Billing Address">
            {hasPayPalPayment(paymentInstructions)
              ? 'PayPal'
              : `${address.addressLine1}, ${address.city}, ${address.state} ${address.zipCode}`}
          </DetailRow>
        </PrivacyWrapper>
      )}
    </>
  );
}

function Payment({ payment }: { payment: OrderPaymentInstruction }) {
  const { label, amount } = constructAmountInformation(payment);
  const { valueStyle } = orderDetailsStyles;
  return (
    <View>
      <PrivacyWrapper privacy="mask">
        <ScaledText style={valueStyle}>{constructPaymentHeading(payment)}</ScaledText>
      </PrivacyWrapper>
      <ScaledText style={valueStyle}>
        {label}
        <Price price={amount} style={valueStyle} />
      </ScaledText>
    </View>
  );
}

const styles = StyleSheet.create({ payments: { gap: scale(16) } });
