import { StyleSheet, View } from 'react-native';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';

/** The caption under a picture or video. */
export function Header({ header, subHeader }: { header?: string; subHeader?: string }) {
  if (!header && !subHeader) return null;
  return (
    <View style={styles.caption}>
      {!!header && <ScaledText style={styles.header}>{header}</ScaledText>}
      {!!subHeader && <ScaledText style={styles.subHeader}>{subHeader}</ScaledText>}
    </View>
  );
}

const styles = StyleSheet.create({
  caption: { padding: scale(8), paddingBottom: scale(10) },
  header: { ...typography.bodyBold, marginBottom: scale(2) },
  subHeader: { ...typography.body, lineHeight: scale(22) },
});
