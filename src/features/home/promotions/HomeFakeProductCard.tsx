import type { ProductCardResponse } from '@client/contract/catalog/productCard';
import { useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { asText } from '@/core/texts/asText';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale, shadow } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useAppActions } from '@/ui/base/useAppActions';
import { TextButton } from '@/ui/controls/TextButton';
import { FakeProductCardPromotion } from '@/ui/display/FakeProductCardPromotion';
import { RemoteImage } from '@/ui/display/RemoteImage';
import { useCarouselSlideSize } from '@/ui/display/useCarouselSlideSize';
import { asImageUrl } from './flagContent';

const maxFontSizeScaleFactor = 1.25;

interface Props {
  item: ProductCardResponse;
  trackCardClick: (builderTitle: string) => void;
}

/** The card of a project builder: its picture and title, and its promotion or else its description. */
export function HomeFakeProductCard({ item, trackCardClick }: Props) {
  const {
    id,
    builderDescription,
    builderImage,
    builderImageSquare,
    promoSavings,
    promoDescription,
    landingScreen,
  } = item;
  const title = asText(item.builderTitle);
  const size = useCarouselSlideSize('large');
  const { createAndExecuteAppAction, isFollowing } = useAppActions();
  const [promotionLines, setPromotionLines] = useState(3);

  const measureTitle = ({ nativeEvent }: LayoutChangeEvent) =>
    setPromotionLines(countLinesBelow(nativeEvent.layout.height));
  const open = () => {
    trackCardClick(title);
    createAndExecuteAppAction(landingScreen || `/projects/${id}`);
  };

  return (
    <TextButton
      onPress={open}
      aria-busy={isFollowing}
      style={[styles.card, size, isFollowing && styles.busy]}
    >
      <RemoteImage
        uri={asImageUrl(builderImageSquare || builderImage)}
        contentFit="cover"
        style={styles.image}
      />
      <View style={styles.texts}>
        <ScaledText
          maxFontSizeScaleFactor={maxFontSizeScaleFactor}
          onLayout={measureTitle}
          style={typography.bodyDemi}
        >
          {title}
        </ScaledText>
        {promoSavings && promoDescription ? (
          <FakeProductCardPromotion
            withoutScissorsIcon
            promoSavings={promoSavings}
            promoDescription={promoDescription}
            numberOfLines={promotionLines}
            maxFontSizeScaleFactor={maxFontSizeScaleFactor}
            containerStyle={styles.promotion}
          />
        ) : (
          <ScaledText
            maxFontSizeScaleFactor={maxFontSizeScaleFactor}
            numberOfLines={3}
            style={styles.description}
          >
            {builderDescription}
          </ScaledText>
        )}
      </View>
    </TextButton>
  );
}

function countLinesBelow(titleHeight: number): number {
  if (titleHeight >= scale(58)) return 1;
  return titleHeight >= scale(28) ? 2 : 3;
}

const styles = StyleSheet.create({
  busy: { opacity: 0.6 },
  card: {
    flexGrow: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: scale(12),
    padding: scale(8),
    borderRadius: scale(8),
    backgroundColor: palette.pure,
    ...shadow,
  },
  image: { width: scale(112), height: scale(112), borderRadius: scale(8) },
  texts: { flex: 1, justifyContent: 'center', minHeight: scale(112) },
  description: { ...typography.body, fontWeight: FontWeight.Book },
  promotion: { marginTop: scale(4), backgroundColor: palette.customLightGreen },
});
