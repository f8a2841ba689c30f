import { memo, useState } from 'react';
import { StyleSheet, type TextStyle, View } from 'react-native';
import { asText } from '@/core/texts/asText';
import { resolveUrl } from '@/core/texts/urlUtils';
import { palette } from '@/ui/base/palette';
import { generateHitSlop, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useStyles } from '@/ui/base/useStyles';
import { TextButton } from '@/ui/controls/TextButton';
import { Touchable } from '@/ui/controls/Touchable';
import { RemoteImage } from '@/ui/display/RemoteImage';
import type { TagsStyles } from '@/ui/html/htmlStyles';
import { useAfterHiding } from '@/ui/modals/useAfterHiding';
import type { ContentProps } from '../common/ContentProps';
import { useContentLinks } from '../common/useContentLinks';
import { ConversionSpinner } from './ConversionSpinner';
import { HtmlContent } from './HtmlContent';
import { InfoModal } from './InfoModal';
import { useMarkdownToHtml } from './useMarkdownToHtml';

const EXCERPT_LINES = 2;

const { fontSize, lineHeight } = typography.caption;
const excerptFontStyle: TextStyle = { fontSize, lineHeight };
const excerptTagsStyles: TagsStyles = { p: { marginTop: 0, marginBottom: 0 } };
const learnMoreHitSlop = generateHitSlop(scale(8));

/** An optional picture over the first lines of a text, with the rest behind "Learn More". */
export const DynamicTextWithReadMoreLeftAndImageRight = memo(
  function DynamicTextWithReadMoreLeftAndImageRight({
    baseUrl,
    text,
    image,
  }: ContentProps<'TextWithReadMoreLeftAndImageRight'>) {
    const { styles } = useStyles(constructStyles);
    const { follow } = useContentLinks(baseUrl);
    const { loading, data: htmlText } = useMarkdownToHtml(text);
    const [imageFailed, setImageFailed] = useState(false);
    const [modalOpen, setModalOpen] = useState(false);

    const [afterHiding, onHidden] = useAfterHiding();
    const closeAndFollow = (url: string) => {
      afterHiding(() => follow(url));
      setModalOpen(false);
    };

    return (
      <>
        {!!image?.imageUrl && !imageFailed && (
          <Touchable accessibilityLabel={asText(image.description)} onPress={() => follow(image.link)}>
            <RemoteImage
              uri={resolveUrl(image.imageUrl, baseUrl)}
              contentFit="cover"
              onError={() => setImageFailed(true)}
              style={styles.image}
            />
          </Touchable>
        )}
        {loading && <ConversionSpinner />}
        {!!htmlText && (
          <View style={styles.box}>
            <HtmlContent
              htmlText={htmlText}
              baseUrl={baseUrl}
              fontStyle={excerptFontStyle}
              customTagsStyles={excerptTagsStyles}
              onLinkPress={follow}
              style={styles.excerpt}
            />
            <TextButton
              hitSlop={learnMoreHitSlop}
              onPress={() => setModalOpen(true)}
              style={styles.learnMore}
              textStyle={styles.learnMoreText}
            >
              Learn More
            </TextButton>
            <InfoModal
              baseUrl={baseUrl}
              htmlText={htmlText}
              isVisible={modalOpen}
              onClose={() => setModalOpen(false)}
              onLinkPress={closeAndFollow}
              onModalHide={onHidden}
            />
          </View>
        )}
      </>
    );
  },
);

const constructStyles = ({ fontSizeScaleFactor }: { fontSizeScaleFactor: number }) =>
  StyleSheet.create({
    image: {
      alignSelf: 'center',
      width: scale(343),
      maxWidth: '100%',
      height: scale(84),
      marginTop: scale(8),
      borderRadius: scale(8),
    },
    box: { marginTop: scale(8), padding: scale(8), borderRadius: scale(8), backgroundColor: palette.pure },
    excerpt: { height: EXCERPT_LINES * lineHeight * fontSizeScaleFactor, overflow: 'hidden' },
    learnMore: { alignSelf: 'flex-end', marginTop: scale(4) },
    learnMoreText: { ...typography.captionDemi, color: palette.darkBlue },
  });
