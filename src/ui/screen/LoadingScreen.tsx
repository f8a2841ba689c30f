import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { backdropOpacity, scale } from '../base/scale';
import { typography } from '../base/typography';
import { CustomModal } from '../modals/CustomModal';

type LoadingScreenProps = { isLoading: boolean; message?: string; backdropColor?: string };

/** A spinner over the whole screen. Like every modal it waits for the one that is showing. */
export function LoadingScreen({
  isLoading,
  message = '',
  backdropColor = palette.transparent,
}: LoadingScreenProps) {
  return (
    <CustomModal
      isVisible={isLoading}
      accessibilityLabel={message || 'Loading'}
      backdropColor={backdropColor}
      backdropOpacity={backdropOpacity.full}
      animationIn="zoomIn"
      animationOut="zoomOut"
    >
      <View style={styles.column}>
        <ActivityIndicator aria-hidden size="large" color={palette.darkGray} />
        <ScaledText accessibilityLiveRegion="polite" style={styles.message}>
          {message}
        </ScaledText>
      </View>
    </CustomModal>
  );
}

const styles = StyleSheet.create({
  column: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: scale(8) },
  message: { ...typography.smallLabel, textAlign: 'center' },
});
