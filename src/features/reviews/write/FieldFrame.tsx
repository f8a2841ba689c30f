import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { FieldErrorMessage } from '@/ui/forms/FieldErrorMessage';
import { FieldLabel } from '@/ui/forms/FieldLabel';

export interface FieldFrameProps {
  label?: string;
  helperText?: string;
  isRequired?: boolean;
  error?: string;
}

interface Props extends FieldFrameProps {
  role?: 'group' | 'radiogroup';
  optionalMarker?: string;
  children: ReactNode;
  /** Below the error. */
  footer?: ReactNode;
}

/** Title, hint and error around the controls of a field that isn't a text field. */
export const FieldFrame = ({
  label,
  helperText,
  isRequired = false,
  error,
  role = 'group',
  optionalMarker = ' (optional)',
  children,
  footer,
}: Props) => (
  <View
    role={role}
    accessibilityLabel={label && isRequired ? `${label} Required` : label}
    style={styles.field}
  >
    {!!label && (
      <View accessible>
        <FieldLabel isRequired={isRequired} optionalMarker={optionalMarker}>
          {label}
        </FieldLabel>
      </View>
    )}
    {!!helperText && <ScaledText style={styles.hint}>{helperText}</ScaledText>}
    {children}
    {!!error && <FieldErrorMessage errors={[error]} showErrors />}
    {footer}
  </View>
);

const styles = StyleSheet.create({
  field: { gap: scale(8), marginBottom: scale(20) },
  hint: { ...typography.caption, marginTop: -scale(4), color: palette.mediumVoid },
});
