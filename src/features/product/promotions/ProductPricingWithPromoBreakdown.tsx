import type { ProductPriceWithDiscountInfo } from '@client/contract/catalog/price';
import type { Product } from '@client/contract/catalog/product';
import { StyleSheet, View } from 'react-native';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { outlinedBox, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useFontSizeScaleFactor } from '@/ui/base/useFontSizeScaleFactor';
import { Price } from '@/ui/display/Price';
import type { ProductPromotion } from '../pricing/useProductPrices';

export type PromotedProduct = Pick<Product, 'productName' | 'category'>;

interface Props {
  product: PromotedProduct;
  price: ProductPriceWithDiscountInfo;
  productPromotion?: ProductPromotion;
}

/** A product's price today, and beneath it the price at each tier of the promotion that applies to it. */
export function ProductPricingWithPromoBreakdown({ product, price, productPromotion }: Props) {
  const tiers = productPromotion?.status === 'ok' ? productPromotion.info.tiers : [];
  return (
    <View style={styles.table}>
      <View style={styles.row}>
        <View style={styles.product}>
          <ScaledText style={typography.smallBold}>{product.productName}</ScaledText>
          {!!product.category && <ScaledText style={styles.category}>{product.category}</ScaledText>}
        </View>
        <Price price={price.unitPrice} />
      </View>
      {tiers.map((tier, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a tier is its position
        <PriceByTier key={index} tier={tier} price={price.promotion?.priceByTier[index]} />
      ))}
    </View>
  );
}

interface TierProps {
  tier: { percentOff: number; minPurchase: number };
  price?: number | null;
}

function PriceByTier({ tier: { percentOff, minPurchase }, price }: TierProps) {
  const isIndented = useFontSizeScaleFactor() < 1.5;
  if (!price) return null;
  return (
    <View accessible testID="Price By Tier" style={[styles.row, styles.tier, isIndented && styles.indented]}>
      <ScaledText style={styles.condition}>
        {`${percentOff}% Off `}
        {/* Less would be rounded to a minimum of $0. */}
        {minPurchase >= 0.5 && (
          <>
            {', Minimum  '}
            <Price price={minPurchase} digits={0} style={typography.captionBold} />{' '}
          </>
        )}
        Order:
      </ScaledText>
      <Price price={price} style={styles.tierPrice} />
    </View>
  );
}

const styles = StyleSheet.create({
  table: {
    ...outlinedBox,
    gap: scale(8),
    padding: scale(12),
  },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: scale(8) },
  product: { flexShrink: 1, maxWidth: scale(210) },
  category: { ...typography.small, color: palette.mediumVoid },
  tier: { paddingTop: scale(8), borderTopWidth: 1, borderTopColor: palette.lightGray },
  indented: { marginLeft: scale(24) },
  condition: { ...typography.caption, flexShrink: 1 },
  tierPrice: { color: palette.orvaneGreen },
});
