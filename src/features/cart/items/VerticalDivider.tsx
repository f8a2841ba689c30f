import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';

/** The bar between two text buttons of a card. */
export const VerticalDivider = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <View style={[styles.bar, style]} />
);

const styles = StyleSheet.create({
  bar: { width: scale(2), height: scale(24), borderRadius: scale(2), backgroundColor: palette.mildGray },
});
