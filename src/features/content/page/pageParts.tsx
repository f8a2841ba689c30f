import { StyleSheet } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useAnnouncement } from '@/ui/base/useAnnouncement';
import { CustomHeader } from '@/ui/screen/CustomHeader';

const UNAVAILABLE = 'The page you are looking for is not yet available in the mobile app.';

/** Between a page's edges and its content. */
export const contentPadding = scale(16);

export const PageHeader = () => (
  <CustomHeader title="Orvane Auto Parts" centerTitle titleStyle={styles.title} />
);

export function PageUnavailable() {
  useAnnouncement(UNAVAILABLE);
  return <ScaledText style={styles.unavailable}>{UNAVAILABLE}</ScaledText>;
}

const text = { ...typography.body, lineHeight: scale(26), color: palette.orvaneBlack };

const styles = StyleSheet.create({
  title: { ...text, fontWeight: FontWeight.Bold },
  unavailable: { ...text, marginVertical: scale(16), fontWeight: FontWeight.Book },
});
