import { useMemo } from 'react';
import { StyleSheet, type TextStyle, View } from 'react-native';
import { nameByAddress } from '@/core/texts/nameByAddress';
import { websiteUrl } from '@/core/texts/urlUtils';
import { useResolvedStyles } from '@/features/content/text/htmlContentStyles';
import { MarkdownContent } from '@/features/content/text/MarkdownContent';
import { ScaledText } from '@/ui/base/ScaledText';
import {
  homeScreenComponentBottomOffset,
  homeScreenComponentTopOffset,
  scale,
  shadow,
} from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useAppActions } from '@/ui/base/useAppActions';
import { TextButton } from '@/ui/controls/TextButton';
import { Touchable } from '@/ui/controls/Touchable';
import { RemoteImage } from '@/ui/display/RemoteImage';
import type { TagsStyles } from '@/ui/html/htmlStyles';
import { getCardStyle, getTextStyle } from '../loyalty/colorSchemes';
import { type PromoBanner, trackBannerEvent } from './promoBanner';

export function PromoBannerView({ banner }: { banner: PromoBanner }) {
  const { titleText, bodyText, additionalText, image, action, colorScheme } = banner;
  const { createAndExecuteAppAction } = useAppActions();
  const color = getTextStyle(colorScheme);
  const alignment = image ? styles.left : styles.centered;
  const textStyle = useResolvedStyles<TextStyle>(alignment, color);

  const open = () => {
    trackBannerEvent('link_click', { click_text: titleText.toLowerCase(), click_url: action.toLowerCase() });
    createAndExecuteAppAction(action);
  };

  const title = !!titleText && <ScaledText style={[typography.title, textStyle]}>{titleText}</ScaledText>;
  const content = (
    <>
      <View style={image ? styles.textsBesideImage : styles.textsAlone}>
        {action ? (
          <TextButton
            accessibilityLabel={titleText || nameByAddress(action)}
            activeOpacity={1}
            onPress={open}
            style={!title && StyleSheet.absoluteFill}
          >
            {title}
          </TextButton>
        ) : (
          title
        )}
        {!!bodyText && <BannerText markdownText={bodyText} size={styles.body} textStyle={textStyle} />}
        {!!additionalText && (
          <View style={styles.footnoteBox}>
            <BannerText markdownText={additionalText} size={styles.footnote} textStyle={textStyle} />
          </View>
        )}
      </View>
      {!!image && <RemoteImage uri={image} style={styles.image} />}
    </>
  );

  const cardStyle = [styles.card, getCardStyle(colorScheme)];
  if (!action) return <View style={cardStyle}>{content}</View>;
  return (
    // Screen readers use the title's button: as one element, the card would hide the links in its texts from them.
    <Touchable accessible={false} focusable={false} onPress={open} style={cardStyle}>
      {content}
    </Touchable>
  );
}

function BannerText({
  markdownText,
  size,
  textStyle,
}: {
  markdownText: string;
  size: TextStyle;
  textStyle: TextStyle;
}) {
  const fontStyle = useResolvedStyles(size, textStyle);
  // Links keep the text's colour: the usual blue can't be read on the dark and yellow cards.
  const { color } = textStyle;
  const tagsStyles = useMemo<TagsStyles>(
    () => ({ p: { marginTop: 0, marginBottom: 0 }, a: { color, textDecorationColor: color } }),
    [color],
  );
  return (
    <MarkdownContent
      withoutSpinner
      markdownText={markdownText}
      baseUrl={websiteUrl}
      fontStyle={fontStyle}
      customTagsStyles={tagsStyles}
    />
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    marginTop: homeScreenComponentTopOffset,
    marginBottom: homeScreenComponentBottomOffset,
    marginHorizontal: scale(8),
    borderRadius: scale(8),
    ...shadow,
  },
  textsAlone: { flex: 1, paddingVertical: scale(16), paddingHorizontal: scale(24) },
  textsBesideImage: { flex: 1, paddingVertical: scale(12), paddingLeft: scale(24), paddingRight: scale(16) },
  centered: { textAlign: 'center' },
  left: { textAlign: 'left' },
  body: typography.small,
  footnoteBox: { marginTop: scale(4) },
  footnote: typography.caption,
  image: {
    width: scale(100),
    height: scale(100),
    marginVertical: scale(8),
    marginRight: scale(8),
    borderRadius: scale(8),
  },
});
