import type { Ref } from 'react';
import { StyleSheet, Text, type TextProps, View } from 'react-native';
import { inaccessible } from '../controls/viewUtils';
import { BulletIcon } from '../icons/commonIcons';
import { getFontFamily } from './fontFaces';
import { scale } from './scale';
import { scaleIfNeeded } from './scaleFont';
import { useFontSizeScaleFactor } from './useFontSizeScaleFactor';

export type ScaledTextProps = TextProps & {
  ref?: Ref<Text>;
  /** Puts a bullet before the text. */
  bulleted?: boolean;
  /** The most that the user's font size setting may enlarge this text by, where space is tight. */
  maxFontSizeScaleFactor?: number;
  minFontSizeScaleFactor?: number;
  /** The `numberOfLines` for a user who has enlarged the text. */
  enlargedLines?: number;
  /**
   * The level of a `header`: 2 (a section) by default, 1 for the screen's title. Only browsers use levels.
   */
  'aria-level'?: 1 | 2 | 3;
};

/**
 * Renders all text in the app. It picks the font face from the style's weight and family, and follows the
 * app's font size setting rather than the system's.
 */
export function ScaledText({
  style,
  bulleted,
  maxFontSizeScaleFactor,
  minFontSizeScaleFactor,
  enlargedLines,
  ...rest
}: ScaledTextProps) {
  const fontSizeScaleFactor = useFontSizeScaleFactor();
  const limits = { fontSizeScaleFactor, maxFontSizeScaleFactor, minFontSizeScaleFactor };
  const { fontWeight, fontFamily, fontStyle, fontSize, lineHeight, ...textStyle } =
    StyleSheet.flatten(style) ?? {};
  const text = (
    <Text
      {...(rest.accessibilityRole === 'header' && sectionHeading)}
      // An iPhone's screen reader would stop at it and say nothing.
      {...(rest.children === '' && inaccessible())}
      {...rest}
      {...(enlargedLines && fontSizeScaleFactor > 1 && { numberOfLines: enlargedLines })}
      allowFontScaling={false}
      style={[
        bulleted && styles.bulletedText,
        textStyle,
        {
          fontFamily: getFontFamily({ fontWeight, fontFamily, fontStyle }),
          fontSize: scaleIfNeeded({ value: fontSize, ...limits }),
          lineHeight: scaleIfNeeded({ value: lineHeight, ...limits }),
        },
      ]}
    />
  );
  if (!bulleted) return text;
  return (
    <View style={styles.row}>
      <View style={styles.bullet}>
        <BulletIcon width={scale(5)} height={scale(5)} />
      </View>
      {text}
    </View>
  );
}

const sectionHeading = { 'aria-level': 2 };

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  bullet: { marginRight: scale(8) },
  bulletedText: { flexShrink: 1 },
});
