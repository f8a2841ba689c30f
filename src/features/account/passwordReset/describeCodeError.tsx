import {
  AccountDisabledError,
  AccountPermanentlyLockedError,
  BadRequestError,
  LoginTemporaryNotAllowedError,
} from '@client/contract/errors/typedErrors';
import type { ReactElement } from 'react';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { ReferenceKey } from '@/core/config/ReferenceKey';
import { getAppConfigUrl } from '@/core/store/config';
import {
  defaultErrorMessage,
  getActualWaitTimeForNextAuthentication,
} from '@/core/texts/extractErrorMessage';
import { Link } from '@/ui/base/Link';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { useAnnouncement } from '@/ui/base/useAnnouncement';
import { identityStyles } from '../signIn/identityStyles';

/** What the error box says about a code that was not accepted. */
export function describeCodeError(error: Error): string | ReactElement {
  if (error instanceof BadRequestError || error instanceof AccountDisabledError) {
    return (
      <ErrorWithCustomerSupportLink message="The verification code you've entered isn't correct. In case the issue persists, please contact " />
    );
  }
  if (error instanceof LoginTemporaryNotAllowedError) {
    const wait = getActualWaitTimeForNextAuthentication(error);
    return `You have entered a wrong verification code too many times. Please wait ${wait} before trying again.`;
  }
  if (error instanceof AccountPermanentlyLockedError) {
    return (
      <ErrorWithCustomerSupportLink message="Your account has been locked. To unlock it please contact " />
    );
  }
  return defaultErrorMessage;
}

const getContactUrl = getAppConfigUrl(ReferenceKey.CONTACT_US);

function ErrorWithCustomerSupportLink({ message }: { message: string }) {
  const contactUrl = useSelector(getContactUrl);
  useAnnouncement(`${message}Customer Support`);
  return (
    <ScaledText style={styles.message}>
      {message}
      <Link href={contactUrl} style={styles.link}>
        Customer Support
      </Link>
    </ScaledText>
  );
}

const styles = StyleSheet.create({
  message: { ...identityStyles.text, flexShrink: 1, color: palette.pure },
  link: { ...identityStyles.link, color: palette.pure },
});
