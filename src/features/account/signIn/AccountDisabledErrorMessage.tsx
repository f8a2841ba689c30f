import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { ReferenceKey } from '@/core/config/ReferenceKey';
import { getAppConfigUrl } from '@/core/store/config';
import { FontWeight } from '@/ui/base/fontFaces';
import { Link } from '@/ui/base/Link';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { LinkButton } from '@/ui/controls/LinkButton';

interface Props {
  isPermanentlyDisabled?: boolean;
  /** The user wants to unlock the account by phone. */
  onValidateAccountPress: () => void;
  /** Lets a modal close, so that it does not cover the page that opens. */
  onCustomerCarePress?: () => void;
}

export const accountLockedMessage =
  'Your account has been locked due to multiple failed password attempts, or it was suspended by the fraud screening services for your protection.';

const getContactUrl = getAppConfigUrl(ReferenceKey.CONTACT_US);

/** Why an account is locked, and how the user gets back in. */
export function AccountDisabledErrorMessage({
  isPermanentlyDisabled = false,
  onValidateAccountPress,
  onCustomerCarePress,
}: Props) {
  const contactUrl = useSelector(getContactUrl);
  return (
    <View style={styles.message}>
      <ScaledText style={styles.text}>{accountLockedMessage}</ScaledText>
      {!isPermanentlyDisabled && (
        <ScaledText style={styles.text}>
          {'To unlock your account using your associated phone number, please follow the steps\u00a0'}
          <LinkButton inText style={styles.link} onPress={onValidateAccountPress}>
            here
          </LinkButton>
          .
        </ScaledText>
      )}
      <ScaledText style={styles.text}>
        {isPermanentlyDisabled
          ? 'To unlock your account please contact '
          : "If you don't have a phone number associated please contact "}
        <Link style={styles.link} href={contactUrl} onPress={onCustomerCarePress}>
          Customer Care
        </Link>
        .
      </ScaledText>
    </View>
  );
}

const styles = StyleSheet.create({
  message: { flexShrink: 1, gap: scale(8) },
  text: { ...typography.body, fontWeight: FontWeight.Book },
  link: {
    ...typography.body,
    fontWeight: FontWeight.Bold,
    color: palette.lightBlue,
    textDecorationLine: 'none',
  },
});
