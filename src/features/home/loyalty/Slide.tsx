import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { asText } from '@/core/texts/asText';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useFontSizeScaleFactor } from '@/ui/base/useFontSizeScaleFactor';
import { TextButton } from '@/ui/controls/TextButton';
import { RemoteImage } from '@/ui/display/RemoteImage';
import { useCarouselSlideSize } from '@/ui/display/useCarouselSlideSize';
import { getCardStyle, getTextStyle } from './colorSchemes';
import type { HomeCarouselSlide } from './HomeCarouselSlide';
import { slideFrame, slideHeight, slideRadius } from './slideFrame';
import { trackCardPress } from './trackCardPress';

interface Props extends Omit<HomeCarouselSlide, 'action'> {
  /** A picture that ships with the app; it wins over `image`, which must be a full URL here. */
  assetImage?: ImageSourcePropType;
  /** Names the card's carousel in analytics. */
  carouselTitle: string;
  disabled?: boolean;
  onCardPress?: () => void;
}

/** The largest text at which two lines of title and three of body fit the card's height. */
const MAX_TEXT_SCALE = 1.25;

/** A card of a home carousel: texts on the left, a square picture on the right. Space cards by `slideGap`. */
export function Slide({
  disabled = false,
  titleText,
  bodyText,
  image,
  assetImage,
  colorScheme,
  cardSize,
  onCardPress,
  carouselTitle,
}: Props) {
  const size = useCarouselSlideSize(cardSize);
  // The card can't grow, so enlarged text takes its room from the picture.
  const hasLargeText = useFontSizeScaleFactor() > 1;
  const imageStyle = hasLargeText ? styles.thumbnail : styles.image;
  const textStyle = getTextStyle(colorScheme);
  const title = asText(titleText);

  const onPress = () => {
    trackCardPress({
      action: `Tap ${carouselTitle.toLowerCase()}`,
      label: title.toLowerCase(),
      contentType: `${carouselTitle} carousel`,
      itemId: title,
    });
    onCardPress?.();
  };

  return (
    <TextButton
      disabled={disabled}
      onPress={onPress}
      accessibilityLabel={title || bodyText ? undefined : carouselTitle}
      style={[slideFrame, size, getCardStyle(colorScheme)]}
    >
      <View style={styles.texts}>
        <ScaledText
          numberOfLines={2}
          maxFontSizeScaleFactor={MAX_TEXT_SCALE}
          style={[styles.title, textStyle]}
        >
          {title}
        </ScaledText>
        <ScaledText
          numberOfLines={hasLargeText ? 3 : 4}
          maxFontSizeScaleFactor={MAX_TEXT_SCALE}
          style={[styles.body, textStyle]}
        >
          {bodyText}
        </ScaledText>
      </View>
      {assetImage ? (
        <Image aria-hidden source={assetImage} style={imageStyle} />
      ) : (
        !!image && <RemoteImage uri={image} style={imageStyle} />
      )}
    </TextButton>
  );
}

const styles = StyleSheet.create({
  texts: { flex: 1, justifyContent: 'center', paddingLeft: scale(16), paddingRight: scale(8) },
  title: { ...typography.bodyDemi, marginBottom: scale(8), lineHeight: scale(20) },
  body: { ...typography.small, lineHeight: scale(16) },
  image: {
    width: slideHeight,
    height: slideHeight,
    borderTopRightRadius: slideRadius,
    borderBottomRightRadius: slideRadius,
  },
  thumbnail: {
    alignSelf: 'center',
    width: scale(64),
    height: scale(64),
    marginRight: scale(8),
    borderRadius: slideRadius,
  },
});
