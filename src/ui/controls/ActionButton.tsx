import type { ReactNode, Ref } from 'react';
import type { StyleProp, TextStyle, View, ViewStyle } from 'react-native';
import { ScaledText } from '../base/ScaledText';
import { type ActionButtonColor, containerColor, labelColor, styles } from './ActionButton.styles';
import { ButtonSpinner } from './ButtonSpinner';
import { Touchable } from './Touchable';
import { getText } from './viewUtils';

export type ActionButtonProps = {
  ref?: Ref<View>;
  /** The label: a text, or an element that is rendered unchanged. */
  children: ReactNode;
  onPress?: () => void;
  color?: ActionButtonColor;
  disabled?: boolean;
  /** Shows a spinner. The button stays pressable unless it is also disabled. */
  isLoading?: boolean;
  fullWidth?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
  accessibilityLabel?: string;
  accessibilityHint?: string;
  maxFontSizeScaleFactor?: number;
};

/** The main button of a screen or a dialog. */
export function ActionButton({
  ref,
  children,
  onPress,
  color = 'primary',
  disabled = false,
  isLoading = false,
  fullWidth = false,
  containerStyle,
  labelStyle,
  accessibilityLabel,
  accessibilityHint,
  maxFontSizeScaleFactor,
}: ActionButtonProps) {
  const role = disabled ? 'disabled' : color;
  const text = getText(children);
  return (
    <Touchable
      ref={ref}
      onPress={onPress}
      disabled={disabled}
      accessibilityLabel={accessibilityLabel ?? text}
      accessibilityHint={accessibilityHint}
      aria-disabled={disabled}
      aria-busy={isLoading}
      style={[
        styles.button,
        containerColor(role),
        isLoading && styles.loading,
        containerStyle,
        fullWidth && styles.fullWidth,
      ]}
    >
      {text === undefined ? (
        children
      ) : (
        <ScaledText
          style={[styles.label, labelColor(role), labelStyle]}
          maxFontSizeScaleFactor={maxFontSizeScaleFactor}
        >
          {text}
        </ScaledText>
      )}
      {isLoading && <ButtonSpinner disabled={disabled} />}
    </Touchable>
  );
}
