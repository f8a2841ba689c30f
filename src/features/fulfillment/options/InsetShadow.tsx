import { StyleSheet, View } from 'react-native';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';

/** Makes its parent look sunk in. Touches pass through it. */
export const InsetShadow = () => <View style={[StyleSheet.absoluteFill, styles.shadow]} />;

const styles = StyleSheet.create({
  shadow: {
    pointerEvents: 'none',
    boxShadow: [
      { inset: true, offsetX: 0, offsetY: 0, blurRadius: scale(8), color: palette.semiTransparentOrvaneVoid },
    ],
  },
});
