import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { palette } from '../base/palette';
import { roundedFooterStyle, scale } from '../base/scale';
import { ActionButton } from '../controls/ActionButton';

interface Props {
  handleSubmit: () => void;
  disabled?: boolean;
  /** Shows a spinner. The button stays pressable unless it is also disabled. */
  isLoading?: boolean;
  children: ReactNode;
}

/** The button at the foot of a form. */
export function SubmitButton({ handleSubmit, disabled, isLoading, children }: Props) {
  return (
    <View style={styles.footer}>
      <ActionButton
        fullWidth
        onPress={handleSubmit}
        disabled={disabled}
        isLoading={isLoading}
        containerStyle={styles.button}
      >
        {children}
      </ActionButton>
    </View>
  );
}

const styles = StyleSheet.create({
  footer: { ...roundedFooterStyle, alignItems: 'center', padding: scale(16) },
  button: { borderWidth: 1, borderColor: palette.lightGray, borderRadius: scale(4) },
});
