import { useImperativeHandle } from 'react';
import { type StyleProp, StyleSheet, type TextInput, type TextStyle } from 'react-native';
import { palette } from '../base/palette';
import { scale } from '../base/scale';
import { scaleFont } from '../base/scaleFont';
import { ScaledTextInput, type ScaledTextInputProps } from './ScaledTextInput';
import { useTextInputFocus } from './useTextInputFocus';

export const defaultPlaceholderColor = palette.lightVoid;
export const defaultInputPadding = scale(16);

export type SimpleInputProps = ScaledTextInputProps & {
  inputStyles?: StyleProp<TextStyle>;
  /** Adds an asterisk after the placeholder. */
  isRequired?: boolean;
  /** The input takes the focus when this turns true. */
  focused?: boolean;
  disabled?: boolean;
};

/** A text input without label or messages. */
export function SimpleInput({
  ref,
  inputStyles,
  isRequired = false,
  focused = false,
  placeholder = '',
  placeholderTextColor = defaultPlaceholderColor,
  disabled = false,
  ...rest
}: SimpleInputProps) {
  const input = useTextInputFocus(focused);
  useImperativeHandle(ref, () => input.current as TextInput);
  return (
    <ScaledTextInput
      ref={input}
      placeholder={isRequired ? `${placeholder}*` : placeholder}
      placeholderTextColor={placeholderTextColor}
      editable={!disabled}
      // The keyboard stays while the return key moves on to the next field.
      blurOnSubmit={false}
      style={[styles.input, inputStyles, disabled && styles.disabled]}
      {...rest}
    />
  );
}

const styles = StyleSheet.create({
  input: { paddingHorizontal: defaultInputPadding, fontSize: scaleFont(16) },
  disabled: { color: palette.mediumVoid },
});
