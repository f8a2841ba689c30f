import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { scale } from '../base/scale';
import { typography } from '../base/typography';

/** The content of `LoadingScreen`. */
export const LoadingMessage = ({ message }: { message: string }) => (
  <View style={styles.column}>
    <ActivityIndicator aria-hidden size="large" color={palette.darkGray} />
    <ScaledText accessibilityLiveRegion="polite" style={styles.message}>
      {message}
    </ScaledText>
  </View>
);

const styles = StyleSheet.create({
  column: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: scale(8) },
  message: { ...typography.smallLabel, textAlign: 'center' },
});
