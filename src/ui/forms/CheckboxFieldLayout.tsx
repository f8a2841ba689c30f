import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { palette } from '../base/palette';
import { ScaledText, type ScaledTextProps } from '../base/ScaledText';
import { scale } from '../base/scale';
import { typography } from '../base/typography';
import { CenteredButton } from '../controls/CenteredButton';
import { Checkbox } from '../controls/Checkbox';
import { inaccessible } from '../controls/viewUtils';

export type CheckboxFieldLook = {
  label: string;
  accessibilityLabel?: string;
  containerStyle?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
  labelProps?: ScaledTextProps;
};

interface Props extends CheckboxFieldLook {
  value: boolean;
  setValue: (value: boolean) => void;
  isRequired?: boolean;
  /** The style of the box. */
  checkboxStyle?: StyleProp<ViewStyle>;
}

/** A checkbox with a pressable label, independent of where its value is stored. */
export function CheckboxFieldLayout({
  value,
  setValue,
  label,
  accessibilityLabel = label,
  containerStyle,
  labelStyle,
  labelProps,
  isRequired = false,
  checkboxStyle,
}: Props) {
  const toggle = () => setValue(!value);
  return (
    <View style={[styles.row, containerStyle]}>
      <Checkbox
        selected={value}
        onPress={toggle}
        accessibilityLabel={accessibilityLabel}
        style={checkboxStyle}
      />
      <CenteredButton {...inaccessible()} onPress={toggle} style={styles.button}>
        <ScaledText
          accessibilityLabel={isRequired ? `${label} Required` : label}
          {...labelProps}
          style={[styles.label, labelStyle]}
        >
          {label}
          {isRequired && (
            <ScaledText {...labelProps} style={[styles.label, labelStyle, styles.star]}>
              *
            </ScaledText>
          )}
        </ScaledText>
      </CenteredButton>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginVertical: scale(8) },
  button: { flexShrink: 1, marginLeft: scale(16) },
  label: typography.body,
  star: { color: palette.darkRed },
});
