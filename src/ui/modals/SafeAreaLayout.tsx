import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

/**
 * Fills its parent and keeps its content clear of the notch, the status bar and the home indicator. The library's own
 * `SafeAreaView` fails in a modal: there it measures itself while it is still moving in.
 */
export function SafeAreaLayout({ children }: { children: ReactNode }) {
  const { top, right, bottom, left } = useSafeAreaInsets();
  const insets = { paddingTop: top, paddingRight: right, paddingBottom: bottom, paddingLeft: left };
  return <View style={[styles.layout, insets]}>{children}</View>;
}

const styles = StyleSheet.create({ layout: { flex: 1 } });
