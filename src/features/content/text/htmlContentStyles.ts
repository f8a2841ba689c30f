import { useMemo } from 'react';
import type { TextStyle } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { scaleFont, scaleTextStyleIfNeeded } from '@/ui/base/scaleFont';
import { useFontSizeScaleFactor } from '@/ui/base/useFontSizeScaleFactor';
import { htmlFace, type TagsStyles } from '@/ui/html/htmlStyles';

export const baseFontStyle: TextStyle = {
  ...htmlFace(FontWeight.Book),
  fontSize: scaleFont(13),
  color: palette.neutralGray,
};

/** The look of paragraphs, links and lists. `SafeHtml` adds the bold and italic faces. */
export function constructBaseTagsStyles({
  fontSizeScaleFactor,
  isCentered,
}: {
  fontSizeScaleFactor: number;
  isCentered: boolean;
}): TagsStyles {
  const lineHeight = scale(20, fontSizeScaleFactor);
  const block = { marginTop: 0, marginBottom: scale(8) };
  const list: TextStyle = {
    ...block,
    paddingLeft: scale(20, fontSizeScaleFactor),
    lineHeight,
    // Centred as a whole, so that each item stays beside its bullet.
    ...(isCentered && { alignSelf: 'center', textAlign: 'left' }),
  };
  return {
    p: block,
    a: { color: palette.darkBlue, textDecorationColor: palette.darkBlue },
    li: { paddingLeft: scale(4), lineHeight },
    ul: list,
    ol: list,
  };
}

/** Merges two styles, the second winning. The result stays the same object until one of them changes. */
export const useResolvedStyles = <Style extends object>(first: Style, second?: Style): Style =>
  useMemo(() => ({ ...first, ...second }), [first, second]);

/** Merges two text styles and applies the user's font size. Fields without a value are left out. */
export function useHtmlContentStyles(base: TextStyle, override?: TextStyle): TextStyle {
  const fontSizeScaleFactor = useFontSizeScaleFactor();
  return useMemo(() => {
    const fields = Object.entries({ ...base, ...override }).filter(([, value]) => value !== undefined);
    return scaleTextStyleIfNeeded({ textStyle: Object.fromEntries(fields), fontSizeScaleFactor });
  }, [base, override, fontSizeScaleFactor]);
}
