import { StyleSheet, View } from 'react-native';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useAnnouncement } from '@/ui/base/useAnnouncement';
import { WarningCircleIcon } from '@/ui/icons/commonIcons';

const message = 'Product is currently unavailable! Sorry for the inconvenience.';

/** Takes the place of a product that is unknown or couldn't be loaded. */
export function MissingProductDetails() {
  useAnnouncement(message);
  return (
    <View style={styles.column}>
      <WarningCircleIcon width={scale(40)} height={scale(40)} />
      <ScaledText style={styles.message}>{message}</ScaledText>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: scale(16), marginVertical: scale(100) },
  message: { ...typography.headline, marginHorizontal: scale(16), textAlign: 'center' },
});
