import type { ReactNode } from 'react';
import { KeyboardAvoidingView, StyleSheet } from 'react-native';
import { phoneOS } from '@/platform/device/phone';

interface Props {
  /** The height of the content's lower edge that the keyboard may cover, because it is empty. */
  emptyEdge?: number;
  children: ReactNode;
}

/**
 * Keeps its content above Android's keyboard, which no longer resizes the window. On iOS, screens handle this
 * themselves where needed.
 */
export const KeyboardSpace = ({ emptyEdge = 0, children }: Props) => (
  <KeyboardAvoidingView
    enabled={phoneOS === 'android'}
    behavior="padding"
    keyboardVerticalOffset={-emptyEdge}
    style={styles.space}
  >
    {children}
  </KeyboardAvoidingView>
);

const styles = StyleSheet.create({ space: { flex: 1, pointerEvents: 'box-none' } });
