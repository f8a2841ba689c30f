import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { useSelector } from 'react-redux';
import { ReferenceKey } from '@/core/config/ReferenceKey';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { useFlag } from '@/core/flags/useFlag';
import { getAppConfigUrl } from '@/core/store/config';
import { FontWeight } from '@/ui/base/fontFaces';
import { Link } from '@/ui/base/Link';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';

/** The small print under a form that signs in or creates an account. */
export function TermsAndPrivacy({ style }: { style?: StyleProp<TextStyle> }) {
  return (
    <ScaledText style={[styles.text, styles.terms, style]}>
      {'By continuing, you agree to our\u00a0'}
      <LegalLink to={ReferenceKey.TERMS_GENERAL}>Terms</LegalLink>
      {'\u00a0and\u00a0'}
      <LegalLink to={ReferenceKey.PRIVACY_POLICY}>Privacy Policy</LegalLink>
    </ScaledText>
  );
}

/** `TermsAndPrivacy`, and the consent to text messages while these are offered. */
export function TermsAndPrivacyDetails() {
  const offersTexts = useFlag<boolean>(LaunchDarklyFlags.EnableReceiveTextNotifications, false);
  return (
    <>
      <TermsAndPrivacy style={styles.aboveConsent} />
      {offersTexts && (
        <ScaledText style={styles.text}>
          By choosing to receive text messages, the customer agrees to receive auto-dialed text messages from
          Orvane Auto Parts relating to Velmora Rewards. Message and data rates may apply. Reward and reminder
          messages will be sent based on qualified rewards earned. See{' '}
          <LegalLink to={ReferenceKey.TERMS_VELMORA}>Terms and Conditions</LegalLink> and{' '}
          <LegalLink to={ReferenceKey.PRIVACY_POLICY}>Privacy Policy</LegalLink>
        </ScaledText>
      )}
    </>
  );
}

function LegalLink({ to, children }: { to: ReferenceKey; children: string }) {
  return (
    <Link href={useSelector(getAppConfigUrl(to))} style={styles.link}>
      {children}
    </Link>
  );
}

const smallPrint = { ...typography.caption, lineHeight: scale(20) };

const styles = StyleSheet.create({
  text: { ...smallPrint, fontWeight: FontWeight.Book, textAlign: 'center' },
  link: { ...smallPrint, fontWeight: FontWeight.Demi },
  terms: { marginTop: scale(32) },
  aboveConsent: { marginTop: scale(8), marginBottom: scale(16) },
});
