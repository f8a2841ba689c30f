import { StyleSheet } from 'react-native';
import { palette } from '../base/palette';
import { defaultButtonHeight, scale } from '../base/scale';
import { typography } from '../base/typography';

export type ActionButtonColor = 'primary' | 'secondary' | 'diminished' | 'danger' | 'disabled' | 'error';

const containers = StyleSheet.create({
  primary: { backgroundColor: palette.orvaneYellow },
  secondary: { backgroundColor: palette.orvaneVoid },
  diminished: { backgroundColor: palette.lightGray },
  danger: { backgroundColor: palette.orvaneRed },
  disabled: { backgroundColor: palette.lightGray },
  error: { backgroundColor: palette.darkRed },
});

const labels = StyleSheet.create({
  primary: { color: palette.orvaneVoid },
  secondary: { color: palette.pure },
  diminished: { color: palette.orvaneVoid },
  danger: { color: palette.pure },
  disabled: { color: palette.darkGray },
  error: { color: palette.pure },
});

export const containerColor = (color: ActionButtonColor) => containers[color];
export const labelColor = (color: ActionButtonColor) => labels[color];

export const styles = StyleSheet.create({
  button: {
    justifyContent: 'center',
    minHeight: defaultButtonHeight,
    borderRadius: scale(8),
    paddingHorizontal: scale(16),
    paddingVertical: scale(12),
  },
  loading: { flexDirection: 'row', alignItems: 'center' },
  fullWidth: { alignSelf: 'stretch' },
  label: { ...typography.labelDemi, flexShrink: 1, textAlign: 'center' },
});
