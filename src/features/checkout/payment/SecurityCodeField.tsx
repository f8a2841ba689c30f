import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { scale } from '@/ui/base/scale';
import { RequiredStepsInfo } from '@/ui/forms/RequiredStepsInfo';
import { TextField } from '@/ui/forms/TextField';
import { cvcFormatterForLength } from '@/ui/validation/cardFormatters';
import type { CvcProps } from './paymentSectionProps';
import { paymentStyles } from './paymentStyles';

interface Props extends Pick<CvcProps, 'cvcField' | 'cvcLength'> {
  /** The section shows the error, above the options. */
  hasExternalError: boolean;
  isHighlighted: boolean;
}

/** Asks for the security code of the stored card. */
export function SecurityCodeField({ cvcField, cvcLength, hasExternalError, isHighlighted }: Props) {
  const formatter = useMemo(() => cvcFormatterForLength(cvcLength), [cvcLength]);
  return (
    <View style={styles.box}>
      <TextField
        field={cvcField}
        label="Enter CVV/CVC"
        isRequired
        placeholder="CVV/CVC"
        keyboardType="number-pad"
        autoComplete="cc-csc"
        accessibilityLabel="Card Verification Value"
        accessibilityHint="Enter your card verification value"
        privacy="mask"
        formatter={formatter}
        hideErrorMessage
        clearable
        noMarginBottom
        hasExternalError={hasExternalError}
        highlightFieldOnExternalError={hasExternalError}
        inputStyles={isHighlighted && paymentStyles.missing}
      />
      <RequiredStepsInfo />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { gap: scale(8), marginHorizontal: scale(16), marginTop: scale(4), marginBottom: scale(12) },
});
