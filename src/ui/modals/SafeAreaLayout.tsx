import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

/** Fills its parent and keeps its content clear of the notch, the status bar and the home indicator. */
export const SafeAreaLayout = ({ children }: { children: ReactNode }) => (
  <SafeAreaView style={styles.layout}>{children}</SafeAreaView>
);

const styles = StyleSheet.create({ layout: { flex: 1 } });
