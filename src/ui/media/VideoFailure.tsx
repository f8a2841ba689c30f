import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { scale } from '../base/scale';
import { typography } from '../base/typography';

export const VideoFailure = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <View style={[styles.box, style]}>
    <ScaledText style={typography.smallLabel}>Video Could not be loaded</ScaledText>
  </View>
);

const styles = StyleSheet.create({
  box: {
    alignItems: 'center',
    justifyContent: 'center',
    padding: scale(16),
    backgroundColor: palette.lightGray,
  },
});
