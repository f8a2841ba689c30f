import type { ReactNode, Ref } from 'react';
import {
  Keyboard,
  type KeyboardTypeOptions,
  type ReturnKeyTypeOptions,
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputProps,
  View,
  type ViewStyle,
} from 'react-native';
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
  returnKeyType = getReturnKeyType(keyboardType),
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
        onSubmitEditing={onSubmitEditing}
        keyboardType={keyboardType}
        returnKeyType={returnKeyType}
        multiline={multiline}
        // An iPhone leaves a field that scrolls behind the keyboard. So one of several lines grows with its text.
        scrollEnabled={!multiline}
        style={[
          styles.input,
          multiline ? { minHeight: height } : { height },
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

const withoutReturnKey: readonly KeyboardTypeOptions[] = [
  'number-pad',
  'decimal-pad',
  'numeric',
  'phone-pad',
];

/** Numeric keyboards have no return key by default, and need one to be dismissed. */
const getReturnKeyType = (keyboardType: KeyboardTypeOptions): ReturnKeyTypeOptions | undefined =>
  withoutReturnKey.includes(keyboardType) ? 'done' : undefined;

const styles = StyleSheet.create({
  input: { color: palette.orvaneVoid },
  rightAction: { position: 'absolute', top: 0, bottom: 0, right: scale(9), justifyContent: 'center' },
});
