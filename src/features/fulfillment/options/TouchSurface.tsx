import type { ReactNode } from 'react';
import { Platform, Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

interface Props {
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/**
 * A pressable area that screen readers and keyboards skip. A button would hide the links inside it from them,
 * so the area must contain its own control for the same action.
 */
export const TouchSurface = ({ onPress, style, children }: Props) => (
  <Pressable
    accessible={false}
    tabIndex={-1}
    onPress={onPress}
    // An idle surface must leave taps to the scroll view, which closes the keyboard: the iPhone's number pad has no key
    // for that. In a browser, `disabled` would mark the controls inside as disabled too.
    disabled={!onPress && Platform.OS !== 'web'}
    style={({ pressed }) => [style, pressed && !!onPress && styles.pressed]}
  >
    {children}
  </Pressable>
);

const styles = StyleSheet.create({ pressed: { opacity: 0.6 } });
