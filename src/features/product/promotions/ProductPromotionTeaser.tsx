import type { ProductPriceWithDiscountInfo } from '@client/contract/catalog/price';
import { StyleSheet } from 'react-native';
import { EventCategory } from '@/core/analytics/EventCategory';
import { trackOnScreens } from '@/features/fulfillment/common/trackOnScreens';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useFontSizeScaleFactor } from '@/ui/base/useFontSizeScaleFactor';
import { Touchable } from '@/ui/controls/Touchable';
import { couponFrame } from '@/ui/display/FakeProductCardPromotion';
import { Price } from '@/ui/display/Price';
import { ScissorsIcon } from '@/ui/icons/productCardIcons';
import type { ProductPromotion } from '../pricing/useProductPrices';

interface Props {
  productPricingDiscount?: ProductPriceWithDiscountInfo['promotion'];
  productPromotion?: ProductPromotion;
  promoTitle?: string;
  promoCode?: string;
  showPromoDetailsModal: () => void;
}

/** The lowest price that today's promotion allows for a product; renders nothing unless there is one. */
export function ProductPromotionTeaser({
  productPricingDiscount: discount,
  productPromotion,
  promoTitle,
  promoCode,
  showPromoDetailsModal,
}: Props) {
  const isTextEnlarged = useFontSizeScaleFactor() > 1;
  if (!discount || productPromotion?.status !== 'ok') return null;
  const tier = productPromotion.info.tiers[discount.tier];
  const price = discount.priceByTier[discount.tier];
  if (!tier || typeof price !== 'number') return null;

  const openDetails = () => {
    if (promoTitle && promoCode) {
      trackOnScreens([EventCategory.ProductList, EventCategory.ProductDetail], 'view_promotion', promoCode);
    }
    showPromoDetailsModal();
  };
  return (
    <Touchable onPress={openDetails} style={[couponFrame, styles.box]}>
      <ScissorsIcon width={scissorsIconWidth} height={scissorsIconHeight} />
      <ScaledText style={styles.text}>
        {'As low as '}
        <Price price={price} style={styles.price} />
        <ScaledText style={styles.percent}>{` (${tier.percentOff}% Off)`}</ScaledText>
        {isTextEnlarged ? '\n' : ' '}
        <ScaledText style={styles.link}>Get Promo Code</ScaledText>
      </ScaledText>
    </Touchable>
  );
}

const scissorsIconWidth = scale(16);
const scissorsIconHeight = scale(16);

const styles = StyleSheet.create({
  box: { alignSelf: 'stretch', gap: scale(4), paddingHorizontal: scale(4) },
  text: { ...typography.small, flexShrink: 1, textAlign: 'center' },
  price: { ...typography.smallBold, color: palette.orvaneGreen },
  percent: { color: palette.orvaneGreen },
  link: { fontWeight: FontWeight.Bold, color: palette.lightBlue, textDecorationLine: 'underline' },
});
