import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { palette } from '../base/palette';
import { scale } from '../base/scale';

interface Props {
  /** At least 1. */
  steps: number;
  completedSteps: number;
  children?: ReactNode;
  /** The style of the remaining part. */
  baseStyle?: StyleProp<ViewStyle>;
  completedStyle?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
}

/** Shows a wizard's progress. */
export function ProgressBar({
  steps,
  completedSteps,
  children,
  baseStyle,
  completedStyle,
  containerStyle,
}: Props) {
  const width = `${Math.floor((completedSteps / steps) * 100)}%` as const;
  return (
    <View style={[styles.row, containerStyle]}>
      <View style={[styles.completed, { width }, completedStyle]} />
      <View style={[styles.base, baseStyle]} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row', alignItems: 'center', height: scale(4) },
  completed: { height: scale(4), borderRadius: scale(2), backgroundColor: palette.orvaneYellow },
  base: { flex: 1, height: scale(2), backgroundColor: palette.lightGray },
});
