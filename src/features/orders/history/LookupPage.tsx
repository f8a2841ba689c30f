import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { callCustomerService } from '@/core/actions/contactUtils';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { commonStyles } from '@/ui/display/commonStyles';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';

interface Props {
  title: string;
  lead: string;
  emphasis: string;
  tail?: string;
  contactLabel: string;
  children: ReactNode;
}

/** The frame of the lookup and its help screens: an opening sentence, the content, and whom to call. */
export const LookupPage = ({ title, lead, emphasis, tail, contactLabel, children }: Props) => (
  <ScreenLayout
    withScrollView
    header={<CustomHeader title={title} titleStyle={typography.bodyBold} centerTitle />}
    style={{ container: commonStyles.pureBackground, scrollViewContent: styles.content }}
  >
    <ScaledText style={styles.text}>
      {`${lead}\u00a0`}
      <ScaledText style={[styles.text, styles.bold]}>{emphasis}</ScaledText>
      {tail && `\u00a0${tail}`}
    </ScaledText>
    {children}
    <ContactUs label={`${contactLabel}\u00a0`} />
  </ScreenLayout>
);

const ContactUs = ({ label }: { label: string }) => (
  <ScaledText
    accessibilityRole="link"
    accessibilityLabel={`${label} Contact Us`}
    onPress={callCustomerService}
    style={styles.text}
  >
    {label}
    <ScaledText style={[styles.text, styles.link]}>Contact Us</ScaledText>
  </ScaledText>
);

const styles = StyleSheet.create({
  content: { gap: scale(16), padding: scale(16) },
  text: { ...typography.small, lineHeight: scale(22) },
  bold: { fontWeight: FontWeight.Bold },
  link: { color: palette.blue, textDecorationLine: 'underline' },
});
