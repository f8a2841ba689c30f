import { StyleSheet } from 'react-native';
import { breakableEmail } from '@/core/texts/breakableEmail';
import { FontWeight } from '@/ui/base/fontFaces';
import { PrivacyWrapper } from '@/ui/base/PrivacyWrapper';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';

interface Props {
  orderId: string;
  orderTotal?: number;
  confirmationEmail?: string;
}

const checkoutEmailConfirmation = (email: string) =>
  `We’ve sent a confirmation email with your order details to ${breakableEmail(email)}. `;

export function OrderConfirmationInformation({ orderId, orderTotal, confirmationEmail }: Props) {
  return (
    <>
      {!!confirmationEmail && (
        <PrivacyWrapper privacy="encrypt">
          <ScaledText style={styles.sentence}>{checkoutEmailConfirmation(confirmationEmail)}</ScaledText>
        </PrivacyWrapper>
      )}
      <ScaledText style={styles.sentence}>
        For in-store order pickups, please be sure to bring the confirmation email and your photo ID.
      </ScaledText>
      <ScaledText style={styles.number}>{`Order #${orderId}`}</ScaledText>
      {orderTotal !== undefined && (
        <ScaledText style={styles.total}>{`Order Total $${orderTotal.toFixed(2)}`}</ScaledText>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  sentence: {
    ...typography.body,
    fontWeight: FontWeight.Book,
    color: palette.mediumVoid,
    marginBottom: scale(16),
    textAlign: 'center',
  },
  number: { ...typography.title, fontWeight: FontWeight.Demi, marginTop: scale(16), textAlign: 'center' },
  total: { ...typography.captionDemi, color: palette.mediumVoid, marginTop: scale(16), textAlign: 'center' },
});
