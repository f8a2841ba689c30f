import type { ReactNode } from 'react';
import { KeyboardAvoidingView, StyleSheet } from 'react-native';
import { phoneOS } from '@/platform/device/phone';

/**
 * Keeps its content above Android's keyboard, which no longer resizes the window. On iOS, screens handle this
 * themselves where needed.
 */
export const KeyboardSpace = ({ children }: { children: ReactNode }) => (
  <KeyboardAvoidingView enabled={phoneOS === 'android'} behavior="padding" style={styles.space}>
    {children}
  </KeyboardAvoidingView>
);

const styles = StyleSheet.create({ space: { flex: 1, pointerEvents: 'box-none' } });
