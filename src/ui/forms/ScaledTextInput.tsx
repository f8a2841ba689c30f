import type { ReactNode, Ref } from 'react';
import {
  Keyboard,
  type KeyboardTypeOptions,
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputProps,
  View,
  type ViewStyle,
} from 'react-native';
import { toAsciiDigits } from '@/core/texts/toAsciiDigits';
import type { PrivacyMode } from '@/platform/vendors/RecordingPrivacy';
import { getFontFamily } from '../base/fontFaces';
import { PrivacyWrapper } from '../base/PrivacyWrapper';
import { palette } from '../base/palette';
import { scale } from '../base/scale';
import { scaleIfNeeded } from '../base/scaleFont';
import { useFontSizeScaleFactor } from '../base/useFontSizeScaleFactor';

const placeholderColor = palette.mediumVoid;

export type ScaledTextInputProps = TextInputProps & {
  ref?: Ref<TextInput>;
  maxFontSizeScaleFactor?: number;
  privacy?: PrivacyMode;
  /**
   * Rendered inside the input, on the right. Pass `null` while there is nothing to show: an input that gets
   * its first one later is remounted and loses the focus.
   */
  rightActionComponent?: ReactNode;
  rightActionComponentStyle?: StyleProp<ViewStyle>;
};

/** The app's text input, in the app's typeface and at the user's font size. */
export function ScaledTextInput({
  style,
  maxFontSizeScaleFactor,
  placeholderTextColor = placeholderColor,
  onSubmitEditing = Keyboard.dismiss,
  multiline,
  keyboardType = 'default',
  returnKeyType = isNumberKeyboard(keyboardType) ? 'done' : undefined,
  onChangeText,
  privacy,
  rightActionComponent,
  rightActionComponentStyle,
  ...rest
}: ScaledTextInputProps) {
  const fontSizeScaleFactor = useFontSizeScaleFactor();
  const limits = { fontSizeScaleFactor, maxFontSizeScaleFactor };
  const { fontWeight, fontFamily, fontStyle, fontSize, lineHeight, height, ...inputStyle } =
    StyleSheet.flatten(style) ?? {};
  const input = (
    <PrivacyWrapper privacy={privacy}>
      <TextInput
        {...rest}
        allowFontScaling={false}
        placeholderTextColor={placeholderTextColor}
        onChangeText={
          onChangeText && isNumberKeyboard(keyboardType)
            ? (text) => onChangeText(toAsciiDigits(text))
            : onChangeText
        }
        onSubmitEditing={onSubmitEditing}
        keyboardType={keyboardType}
        returnKeyType={returnKeyType}
        multiline={multiline}
        // An iPhone leaves a field that scrolls behind the keyboard. So one of several lines grows with its text.
        scrollEnabled={!multiline}
        style={[
          styles.input,
          // Android's own padding would leave too little of a fixed height for enlarged text.
          multiline ? { minHeight: height } : !!height && { height, paddingVertical: 0 },
          inputStyle,
          {
            fontFamily: getFontFamily({ fontWeight, fontFamily, fontStyle }),
            fontSize: scaleIfNeeded({ value: fontSize, ...limits }),
            lineHeight: scaleIfNeeded({ value: lineHeight, ...limits }),
          },
        ]}
      />
    </PrivacyWrapper>
  );
  if (rightActionComponent === undefined) return input;
  return (
    <View>
      {input}
      <View style={[styles.rightAction, rightActionComponentStyle]}>{rightActionComponent}</View>
    </View>
  );
}

/** Such a keyboard has no return key by default, and needs one to be dismissed. */
const isNumberKeyboard = (type: KeyboardTypeOptions) =>
  ['number-pad', 'decimal-pad', 'numeric', 'phone-pad'].includes(type);

const styles = StyleSheet.create({
  input: { color: palette.orvaneVoid },
  rightAction: { position: 'absolute', top: 0, bottom: 0, right: scale(9), justifyContent: 'center' },
});
