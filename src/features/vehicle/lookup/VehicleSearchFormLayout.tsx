import type { ReactNode } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { ActionButton } from '@/ui/controls/ActionButton';
import { RequiredStepsInfo } from '@/ui/forms/RequiredStepsInfo';

interface Props {
  title: string;
  hint?: string;
  /** The fields. */
  children: ReactNode;
  isValid: boolean;
  /** A search is running. */
  isLoading: boolean;
  onSubmit: () => void;
}

export const VehicleSearchFormLayout = ({ title, hint, children, isValid, isLoading, onSubmit }: Props) => (
  <View style={styles.form}>
    <ScaledText accessibilityRole="header" style={styles.title}>
      {title}
    </ScaledText>
    {hint && <ScaledText style={styles.hint}>{hint}</ScaledText>}
    <View style={styles.fields}>{children}</View>
    <RequiredStepsInfo />
    <ActionButton
      fullWidth
      disabled={!isValid || isLoading}
      isLoading={isLoading}
      onPress={() => {
        Keyboard.dismiss();
        onSubmit();
      }}
      containerStyle={styles.button}
    >
      Search
    </ActionButton>
  </View>
);

const styles = StyleSheet.create({
  form: { paddingVertical: scale(24), paddingHorizontal: scale(16) },
  title: { ...typography.headline, fontWeight: FontWeight.Demi },
  hint: { ...typography.body, marginTop: scale(8), fontWeight: FontWeight.Book, color: palette.mediumVoid },
  fields: { gap: scale(16), marginVertical: scale(16) },
  button: { marginTop: scale(24) },
});
