import { StyleSheet, View } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { scaleFont } from '@/ui/base/scaleFont';
import { DebugSectionIcon } from '@/ui/icons/supportIcons';

export const DebugSectionHeader = ({ title }: { title: string }) => (
  <View style={styles.header}>
    <DebugSectionIcon width={scale(20)} height={scale(20)} />
    <ScaledText accessibilityRole="header" style={styles.title}>
      {title}
    </ScaledText>
  </View>
);

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scale(8),
    paddingHorizontal: scale(16),
    paddingTop: scale(24),
    paddingBottom: scale(12),
  },
  title: {
    flexShrink: 1,
    fontSize: scaleFont(18),
    fontWeight: FontWeight.Bold,
    color: palette.orvaneVoid,
  },
});
