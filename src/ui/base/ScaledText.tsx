import { StyleSheet, Text, type TextProps } from 'react-native';
import { getFontFamily } from './fontFaces';

/** All text of the app: a style names weight and family, and this finds the face. */
export function ScaledText({ style, ...rest }: TextProps) {
  const { fontWeight, fontFamily, fontStyle, ...textStyle } = StyleSheet.flatten(style) ?? {};
  return (
    <Text
      allowFontScaling={false}
      {...rest}
      style={[textStyle, { fontFamily: getFontFamily({ fontWeight, fontFamily, fontStyle }) }]}
    />
  );
}
