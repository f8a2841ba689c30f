import { StyleSheet } from 'react-native';
import { FontWeight } from '../base/fontFaces';
import { palette } from '../base/palette';
import { ScaledText, type ScaledTextProps } from '../base/ScaledText';
import { scale } from '../base/scale';
import { scaleFont } from '../base/scaleFont';

type FieldErrorMessageProps = {
  ref?: ScaledTextProps['ref'];
  errors: readonly string[];
  showErrors: boolean;
  /** All of them, and not only the first. */
  showAllErrors?: boolean;
};

export function FieldErrorMessage({
  ref,
  errors,
  showErrors,
  showAllErrors = false,
}: FieldErrorMessageProps) {
  if (!showErrors || errors.length === 0) return null;
  return (
    <ScaledText ref={ref} style={styles.error}>
      {showAllErrors ? errors.join(' ') : errors[0]}
    </ScaledText>
  );
}

const styles = StyleSheet.create({
  error: {
    fontSize: scaleFont(12),
    fontWeight: FontWeight.Medium,
    lineHeight: scale(12),
    color: palette.orvaneRed,
  },
});
