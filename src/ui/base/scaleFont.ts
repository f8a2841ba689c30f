import type { TextStyle } from 'react-native';
import { getScreenWidth } from './screenUtils';

// Narrow phones get smaller text; decided once, at start.
const base = getScreenWidth() > 340 ? 16 : 14;

/** A font size for this class of phone. Every font size of a style passes through it, line heights through `scale`. */
export const scaleFont = (size: number, factor = 1) => factor * (size / 16) * base;

type Limits = {
  /** What the user's font size setting multiplies text by: `useFontSizeScaleFactor`. */
  fontSizeScaleFactor: number;
  maxFontSizeScaleFactor?: number;
  /** Wins over the upper limit. */
  minFontSizeScaleFactor?: number;
};

/** Scales a size by the user's font size setting, within the given limits. */
export const scaleIfNeeded = <Value extends number | undefined>({
  value,
  fontSizeScaleFactor,
  maxFontSizeScaleFactor = Number.POSITIVE_INFINITY,
  minFontSizeScaleFactor = 0,
}: Limits & { value: Value }) =>
  (value === undefined
    ? value
    : value *
      Math.max(minFontSizeScaleFactor, Math.min(fontSizeScaleFactor, maxFontSizeScaleFactor))) as Value;

/**
 * For text rendered without ScaledText: returns a copy of the style with font size and line height scaled by
 * the user's setting.
 */
export const scaleTextStyleIfNeeded = ({
  textStyle,
  ...limits
}: Omit<Limits, 'minFontSizeScaleFactor'> & { textStyle: TextStyle }): TextStyle => {
  const { fontSize, lineHeight } = textStyle;
  // Don't set a missing size to undefined: that would override an earlier style's.
  return {
    ...textStyle,
    ...(fontSize && { fontSize: scaleIfNeeded({ value: fontSize, ...limits }) }),
    ...(lineHeight && { lineHeight: scaleIfNeeded({ value: lineHeight, ...limits }) }),
  };
};
