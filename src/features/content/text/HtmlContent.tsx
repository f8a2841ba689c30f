import { useMemo } from 'react';
import { ScrollView, type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import { LinkingService } from '@/core/actions/LinkingService';
import { logger } from '@/core/api/logger';
import { getScreenWidth } from '@/ui/base/screenUtils';
import { useFontSizeScaleFactor } from '@/ui/base/useFontSizeScaleFactor';
import type { TagsStyles } from '@/ui/html/htmlStyles';
import { SafeHtml } from '@/ui/html/SafeHtml';
import { baseFontStyle, constructBaseTagsStyles, useHtmlContentStyles } from './htmlContentStyles';

export interface HtmlContentProps {
  htmlText: string;
  baseUrl?: string;
  /** Receives web addresses and paths. Other links, such as "tel:", go to the system. */
  onLinkPress?: (url: string) => void;
  scrollable?: boolean;
  style?: StyleProp<ViewStyle>;
  /** Overrides of the base text style. Like `customTagsStyles`, it should be a constant. */
  fontStyle?: TextStyle;
  /** Each replaces the app's style of its tag as a whole. */
  customTagsStyles?: TagsStyles;
  contentWidth?: number;
}

/** HTML in the app's fonts, at the user's font size. */
export function HtmlContent({
  htmlText,
  baseUrl,
  onLinkPress,
  scrollable = false,
  style,
  fontStyle,
  customTagsStyles,
  contentWidth = getScreenWidth(),
}: HtmlContentProps) {
  const baseStyle = useHtmlContentStyles(baseFontStyle, fontStyle);
  const fontSizeScaleFactor = useFontSizeScaleFactor();
  const isCentered = baseStyle.textAlign === 'center';
  const tagsStyles = useMemo(
    () => ({ ...constructBaseTagsStyles({ fontSizeScaleFactor, isCentered }), ...customTagsStyles }),
    [fontSizeScaleFactor, isCentered, customTagsStyles],
  );
  const follow = (url: string) => {
    if (/^(http|\/)/i.test(url)) onLinkPress?.(url);
    else LinkingService.openUrl(url).catch((error) => logger.warn('Error opening a link in content', error));
  };
  const Container = scrollable ? ScrollView : View;
  return (
    <Container style={style}>
      <SafeHtml
        html={htmlText}
        baseUrl={baseUrl}
        contentWidth={contentWidth}
        baseStyle={baseStyle}
        tagsStyles={tagsStyles}
        onLinkPress={follow}
      />
    </Container>
  );
}
