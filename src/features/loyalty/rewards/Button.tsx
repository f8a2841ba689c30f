import { StyleSheet } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Touchable } from '@/ui/controls/Touchable';
import { LoadingIndicator } from '@/ui/screen/LoadingIndicator';

interface Props {
  label: string;
  /** Tells screen readers which reward it is for. */
  accessibilityHint: string;
  variant: 'PRIMARY' | 'SECONDARY' | 'SUCCESS';
  onPress: () => void;
  /** Only looks disabled: the press still arrives, so that the card can explain why. */
  disabled?: boolean;
  success?: boolean;
  loading?: boolean;
}

/** One of the two buttons of a reward's card. */
export function Button({
  label,
  accessibilityHint,
  variant,
  onPress,
  disabled = false,
  success = false,
  loading = false,
}: Props) {
  return (
    <Touchable
      accessibilityLabel={label}
      accessibilityHint={accessibilityHint}
      aria-busy={loading}
      disabled={success}
      onPress={onPress}
      style={[styles.button, variants[variant], disabled && styles.disabled]}
    >
      {loading ? (
        <LoadingIndicator visible size="small" />
      ) : (
        <ScaledText
          maxFontSizeScaleFactor={1.25}
          style={[styles.label, disabled && styles.disabledLabel, success && styles.successLabel]}
        >
          {label}
        </ScaledText>
      )}
    </Touchable>
  );
}

const variants = StyleSheet.create({
  PRIMARY: { backgroundColor: palette.orvaneYellow },
  SECONDARY: { backgroundColor: palette.lightGray },
  SUCCESS: { borderWidth: 1, borderColor: palette.orvaneGreen },
});

const styles = StyleSheet.create({
  button: {
    alignItems: 'center',
    justifyContent: 'center',
    width: '48%',
    height: scale(48),
    borderRadius: scale(4),
  },
  disabled: { borderWidth: 1, borderColor: palette.mildGray, backgroundColor: palette.pure },
  label: { ...typography.label, fontWeight: FontWeight.Bold, textAlign: 'center' },
  disabledLabel: { color: palette.lightVoid },
  successLabel: { color: palette.orvaneGreen },
});
