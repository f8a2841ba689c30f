import { StyleSheet, View } from 'react-native';
import { constructUri } from '@/core/texts/urlUtils';
import { FontWeight } from '@/ui/base/fontFaces';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useFontSizeScaleFactor } from '@/ui/base/useFontSizeScaleFactor';
import { RemoteImage } from '@/ui/display/RemoteImage';
import { BulletIcon } from '@/ui/icons/commonIcons';

export interface ReleaseNote {
  /** Relative to the website. */
  iconUrl?: string;
  text: string;
}

interface Props {
  releaseNote: ReleaseNote;
  isLast: boolean;
}

/** One release note, after its icon or a bullet. */
export function ReleaseNoteItem({ releaseNote: { iconUrl, text }, isLast }: Props) {
  const fontSizeScaleFactor = useFontSizeScaleFactor();
  return (
    <View style={[styles.row, !isLast && styles.spaced]}>
      {/* One line high, so that the icon is centred on the first line. */}
      <View style={[styles.mark, { height: lineHeight * fontSizeScaleFactor }]}>
        {iconUrl ? (
          <RemoteImage uri={constructUri(iconUrl)} style={styles.icon} />
        ) : (
          <BulletIcon width={scale(6)} height={scale(6)} />
        )}
      </View>
      <ScaledText style={styles.text}>{text}</ScaledText>
    </View>
  );
}

const { lineHeight } = typography.body;

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  spaced: { marginBottom: scale(12) },
  mark: { alignItems: 'center', justifyContent: 'center', width: scale(24), marginRight: scale(12) },
  icon: { width: scale(24), height: scale(24) },
  text: { ...typography.body, flex: 1, fontWeight: FontWeight.Book },
});
