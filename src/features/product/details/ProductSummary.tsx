import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import type { ReviewSummary } from '@client/contract/catalog/review';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Rating } from '@/ui/display/Rating';
import { WarrantyLink } from '../card/WarrantyLink';
import { getProductTitle, ProductTitle } from '../common/ProductTitle';
import { BonusPoints } from '../promotions/BonusPoints';
import { PromotionEligibility } from '../promotions/PromotionEligibility';

interface Props {
  product: ProductWithOldPrice;
  reviewSummary?: ReviewSummary;
}

const logoOfWidth = (width: number) => ({ width: scale(width), height: scale(28) });
const bonusPointsSizes = {
  velmoraLogoProps: logoOfWidth(137),
  bonusPointsLogoProps: logoOfWidth(53),
  pointsProps: logoOfWidth(18),
};

/** What a product is: name, part number, rating, warranty, and how promotions treat it. */
export const ProductSummary = memo(function ProductSummary({ product, reviewSummary }: Props) {
  const { partNumber, warrantyDetails, bonusPoints } = product;
  return (
    <View style={styles.column}>
      <ProductTitle
        product={product}
        accessibilityRole="header"
        aria-level={1}
        accessibilityLabel={`Product ${getProductTitle(product)}`}
        testID="Product Name"
        style={styles.title}
      />
      <ScaledText
        accessibilityLabel={`Part Number ${partNumber}`}
        testID="partnumber_text"
        style={styles.partNumber}
      >
        Part #{partNumber}
      </ScaledText>
      <View style={styles.rating}>
        {reviewSummary && (
          <Rating
            rating={reviewSummary.averageRating}
            reviewsCount={reviewSummary.reviewsCount}
            withReviewsLabel
            starSize={scale(16)}
            textStyle={typography.smallLabel}
          />
        )}
      </View>
      {!!warrantyDetails && <WarrantyLink warrantyDetails={warrantyDetails} style={styles.warranty} />}
      <PromotionEligibility item={product} style={styles.centered} labelStyle={styles.exclusion} />
      <BonusPoints points={bonusPoints} containerStyle={styles.centered} {...bonusPointsSizes} />
    </View>
  );
});

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: scale(4), marginHorizontal: scale(16) },
  title: { ...typography.headline, textAlign: 'center' },
  partNumber: { ...typography.small, color: palette.mediumVoid },
  // As tall while the summary loads as afterwards, so that the price stays where it is.
  rating: { justifyContent: 'center', height: scale(24) },
  // The padding makes it easier to hit, and takes no room.
  warranty: {
    ...typography.small,
    alignSelf: 'center',
    marginTop: -scale(10),
    marginBottom: -scale(10),
    paddingVertical: scale(10),
    color: palette.lightBlue,
    textDecorationLine: 'underline',
  },
  centered: { alignSelf: 'center', justifyContent: 'center', marginTop: scale(4) },
  exclusion: { fontWeight: FontWeight.Bold, textAlign: 'center' },
});
