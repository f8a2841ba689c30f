import { ActivityIndicator, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { palette } from '../base/palette';

interface Props {
  visible?: boolean;
  size?: 'small' | 'large';
  style?: StyleProp<ViewStyle>;
}

/**
 * An inline spinner. It fills the free space, unless its style has `ownSize`. While hidden it keeps its space but doesn't
 * turn, which would cost every frame.
 */
export const LoadingIndicator = ({ visible = false, size = 'large', style }: Props) => (
  <ActivityIndicator
    accessibilityLabel="Loading Indicator"
    aria-hidden={!visible}
    size={size}
    color={palette.darkGray}
    animating={visible}
    style={[styles.indicator, !visible && styles.transparent, style]}
  />
);

const styles = StyleSheet.create({ indicator: { flex: 1 }, transparent: { opacity: 0 } });
