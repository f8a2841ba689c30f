import type { ProductCardResponse } from '@client/contract/catalog/productCard';
import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { resolveUrl } from '@/core/texts/urlUtils';
import { FontWeight } from '@/ui/base/fontFaces';
import { ownSize } from '@/ui/base/ownSize';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useAppActions } from '@/ui/base/useAppActions';
import { TouchableBlock } from '@/ui/controls/TouchableBlock';
import { FakeProductCardPromotion } from '@/ui/display/FakeProductCardPromotion';
import { RemoteImage } from '@/ui/display/RemoteImage';
import { productCardFrame } from '../card/productCardFrame';

export type TrackBuilderPress = (card: { builderTitle: string; carouselIndex: number }) => void;

interface Props extends ProductCardResponse {
  carouselIndex: number;
  cardStyle?: StyleProp<ViewStyle>;
  trackEvent?: TrackBuilderPress;
  promoCodeLines?: number;
}

/** The entry to a project builder, in the shape of a product card. */
export const FakeProductCard = memo(function FakeProductCard({
  id,
  builderTitle,
  builderDescription,
  builderImage,
  builderImageSquare,
  promoSavings,
  promoDescription,
  type,
  landingScreen,
  carouselIndex,
  cardStyle,
  trackEvent,
  promoCodeLines,
}: Props) {
  const { createAndExecuteAppAction, isFollowing } = useAppActions();
  const openBuilder = () => {
    trackEvent?.({ builderTitle, carouselIndex });
    createAndExecuteAppAction(landingScreen || `/projects/${id}`);
  };
  return (
    <View style={[productCardFrame, styles.card, cardStyle]}>
      <View style={styles.row}>
        <RemoteImage uri={resolveUrl(builderImageSquare || builderImage)} style={styles.picture} />
        <View style={styles.texts}>
          <ScaledText style={typography.bodyDemi}>{builderTitle}</ScaledText>
          <ScaledText style={styles.description}>{builderDescription}</ScaledText>
        </View>
      </View>
      {!!promoSavings && !!promoDescription && (
        <FakeProductCardPromotion
          promoSavings={promoSavings}
          promoDescription={promoDescription}
          numberOfLines={promoCodeLines}
        />
      )}
      <TouchableBlock
        rounded
        label={`Build Your ${type}`}
        onPress={openBuilder}
        isLoading={isFollowing}
        style={styles.button}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  card: { flexGrow: 1, padding: scale(8) },
  row: { flexGrow: 1, flexDirection: 'row', gap: scale(8), marginBottom: scale(8) },
  picture: { width: scale(112), height: scale(112), borderRadius: scale(4) },
  texts: { flex: 1 },
  description: { ...typography.body, fontWeight: FontWeight.Book },
  button: ownSize,
});
