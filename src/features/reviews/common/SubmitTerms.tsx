import { memo, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { buildConfig } from '@/platform/runtime/buildConfig';
import { Link } from '@/ui/base/Link';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';

export const agreementLabel = 'I agree with the terms and privacy policy';

const reviewTermsOfSubmissionUrl = `${buildConfig('REVIEW_PLATFORM_URL')}/terms-of-submission-ugc`;
const reviewPrivacyPolicyUrl = `${buildConfig('REVIEW_PLATFORM_URL')}/privacy-policy/`;

/** A form's checkbox for the review platform's terms, above the links to them. */
export const SubmitTerms = memo(function SubmitTerms({
  checkboxComponent,
}: {
  checkboxComponent: ReactNode;
}) {
  return (
    <View style={styles.terms}>
      {checkboxComponent}
      <ScaledText style={typography.caption}>
        {'By submitting, you agree to our\u00a0'}
        <Link underlined href={reviewTermsOfSubmissionUrl}>
          Terms
        </Link>
        {', and that you have read our\u00a0'}
        <Link underlined href={reviewPrivacyPolicyUrl}>
          Privacy Policy
        </Link>
        .
      </ScaledText>
    </View>
  );
});

const styles = StyleSheet.create({ terms: { marginBottom: scale(16) } });
