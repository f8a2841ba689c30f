import { type ReactNode, useMemo } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { asText } from '@/core/texts/asText';
import { resolveUrl } from '@/core/texts/urlUtils';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale, shadow } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Touchable } from '@/ui/controls/Touchable';
import { DynamicVideoHelper } from '@/ui/media/DynamicVideoHelper';
import { getVideoAttrsByUrl } from '@/ui/media/getVideoAttrsByUrl';
import { useContentLinks } from '../common/useContentLinks';
import { useResolvedStyles } from '../text/htmlContentStyles';
import { MarkdownContent } from '../text/MarkdownContent';
import { FullWidthImage } from './FullWidthImage';

/** Any larger, and a long word of a half-width card's heading would break. */
const NARROW_HEADING_FACTOR = 1.25;

const maxImageHeight = scale(100);
const borderRadius = scale(4);
const baseBodyFontStyle: TextStyle = { ...typography.body, lineHeight: scale(22), textAlign: 'center' };

interface Props {
  baseUrl?: string;
  /** A large card takes the whole row, any other half of it. */
  size?: 'normal' | 'large';
  /** Without it the card can't be pressed. */
  link?: string;
  imageUrl?: string;
  videoUrl?: string;
  headingText?: string;
  /** Markdown. */
  bodyText?: string;
  children?: ReactNode;
  /** By default only large cards cap their picture. */
  imposeImageMaxHeight?: boolean;
  /** Called with the heading before the link runs. */
  trackCardPress?: (heading: string) => void;
  pressableStyle?: StyleProp<ViewStyle>;
  headingSectionStyle?: StyleProp<ViewStyle>;
  headingTextStyle?: StyleProp<TextStyle>;
  imageContainerStyle?: StyleProp<ViewStyle>;
  bodyTextStyle?: TextStyle;
}

/** The card that most content is made of: video, picture, heading and body, each optional. */
export function CardContent({
  baseUrl,
  size,
  link,
  imageUrl,
  videoUrl,
  headingText,
  bodyText,
  children,
  imposeImageMaxHeight = size === 'large',
  trackCardPress,
  pressableStyle,
  headingSectionStyle,
  headingTextStyle,
  imageContainerStyle,
  bodyTextStyle,
}: Props) {
  const { follow } = useContentLinks(baseUrl);
  const video = useMemo(() => getVideo(videoUrl, baseUrl), [videoUrl, baseUrl]);
  const bodyFontStyle = useResolvedStyles(baseBodyFontStyle, bodyTextStyle);
  const press = () => {
    trackCardPress?.(asText(headingText));
    follow(link);
  };

  const content = (
    <>
      {video && (
        <View style={styles.video}>
          <DynamicVideoHelper {...video} />
        </View>
      )}
      <View style={styles.inner}>
        <View style={headingSectionStyle}>
          {!!imageUrl && (
            <FullWidthImage
              uri={resolveUrl(imageUrl, baseUrl)}
              maxHeight={imposeImageMaxHeight ? maxImageHeight : undefined}
              containerStyle={[styles.image, imageContainerStyle]}
            />
          )}
          {!!headingText && (
            <ScaledText
              maxFontSizeScaleFactor={size === 'large' ? undefined : NARROW_HEADING_FACTOR}
              style={[styles.heading, headingTextStyle]}
            >
              {headingText}
            </ScaledText>
          )}
        </View>
        {!!bodyText && (
          <MarkdownContent markdownText={bodyText} baseUrl={baseUrl} fontStyle={bodyFontStyle} />
        )}
        {children}
      </View>
    </>
  );
  return (
    <View style={size === 'large' ? styles.wholeRow : styles.halfRow}>
      {link ? (
        <Touchable accessibilityRole="link" onPress={press} style={[styles.card, pressableStyle]}>
          {content}
        </Touchable>
      ) : (
        <View style={[styles.card, pressableStyle]}>{content}</View>
      )}
    </View>
  );
}

function getVideo(videoUrl: string | undefined, baseUrl: string | undefined) {
  const video = videoUrl ? getVideoAttrsByUrl(videoUrl) : undefined;
  return !video || video.source === 'youtube' ? video : { ...video, data: resolveUrl(video.data, baseUrl) };
}

const styles = StyleSheet.create({
  wholeRow: { width: '100%' },
  halfRow: { width: '50%' },
  // Grows, so that the cards of one row are equally high.
  card: { flexGrow: 1, margin: scale(6), borderRadius, backgroundColor: palette.pure, ...shadow },
  video: {
    overflow: 'hidden',
    marginBottom: scale(4),
    borderTopLeftRadius: borderRadius,
    borderTopRightRadius: borderRadius,
  },
  inner: { padding: scale(4) },
  image: { marginBottom: scale(8) },
  heading: { ...typography.subtitle, marginBottom: scale(4), textAlign: 'center' },
});
