import { Platform, type TextStyle } from 'react-native';
import { FontStyle, FontWeight, getFontFamily } from '../base/fontFaces';

export type TagsStyles = Record<string, TextStyle>;

/**
 * Selects one of the app's faces for HTML text. The face already has the weight and slant: if they are set
 * again, Android falls back to the system font and a browser exaggerates them.
 */
export const htmlFace = (fontWeight: TextStyle['fontWeight'], fontStyle?: 'italic'): TextStyle => ({
  fontFamily: getFontFamily({ fontWeight, fontStyle }),
  ...(Platform.OS !== 'ios' && { fontWeight: 'normal', fontStyle: FontStyle.Normal }),
});

export const htmlFontFamilies = [FontWeight.Book, FontWeight.Bold].flatMap((fontWeight) => [
  getFontFamily({ fontWeight }),
  getFontFamily({ fontWeight, fontStyle: 'italic' }),
]);

/** Multiples of the base size, as in a browser. */
const headingSizes = { h1: 2, h2: 1.5, h3: 1.17, h4: 1, h5: 0.83, h6: 0.67 };

/** The app's bold and italic faces for the tags that ask for them. */
export function getFaceTagsStyles(fontSize: number): TagsStyles {
  const bold = htmlFace(FontWeight.Bold);
  const italic = htmlFace(FontWeight.Book, 'italic');
  // Headings would otherwise inherit the body's line height, and their lines would overlap.
  const headings = Object.entries(headingSizes).map(([tag, size]) => [
    tag,
    { ...bold, lineHeight: 1.35 * size * fontSize },
  ]);
  return { ...Object.fromEntries(headings), strong: bold, b: bold, th: bold, i: italic, em: italic };
}
