import { StyleSheet } from 'react-native';
import { palette } from '../base/palette';
import { ScaledText, type ScaledTextProps } from '../base/ScaledText';
import { scale } from '../base/scale';
import { typography } from '../base/typography';
import { useAnnouncement } from '../base/useAnnouncement';

interface Props {
  ref?: ScaledTextProps['ref'];
  /** The `errorId` of `useFieldError`. */
  id?: string;
  errors: readonly string[];
  showErrors: boolean;
  /** Shows every error instead of only the first. */
  showAllErrors?: boolean;
}

/** The text that `FieldErrorMessage` shows, if any. */
export function getShownError({ errors, showErrors, showAllErrors }: Props) {
  if (!showErrors) return undefined;
  return showAllErrors ? errors.join(' ') : errors[0];
}

/** The error line under a field. Screen readers read it when it appears. */
export function FieldErrorMessage({ ref, id, ...state }: Props) {
  const message = getShownError(state);
  const announced = useAnnouncement(message);
  if (!message) return null;
  return (
    <ScaledText ref={ref} id={id} {...announced} style={styles.error}>
      {message}
    </ScaledText>
  );
}

const styles = StyleSheet.create({
  // See the labels in `TextFieldStyles`.
  error: { ...typography.caption, marginVertical: -scale(2), color: palette.orvaneRed },
});
