import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import type { ReviewSummary } from '@client/contract/catalog/review';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { ReferenceKey } from '@/core/config/ReferenceKey';
import { getAppConfigUrl } from '@/core/store/config';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { generateHitSlop, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useAppActions } from '@/ui/base/useAppActions';
import { Touchable } from '@/ui/controls/Touchable';
import { Rating } from '@/ui/display/Rating';
import { getProductTitle, ProductTitle } from '../common/ProductTitle';
import { BonusPoints } from '../promotions/BonusPoints';
import { PromotionEligibility } from '../promotions/PromotionEligibility';

interface Props {
  product: ProductWithOldPrice;
  reviewSummary?: ReviewSummary;
}

const getWarrantiesUrl = getAppConfigUrl(ReferenceKey.WARRANTIES);

const logoOfWidth = (width: number) => ({ width: scale(width), height: scale(28) });
const bonusPointsSizes = {
  velmoraLogoProps: logoOfWidth(137),
  bonusPointsLogoProps: logoOfWidth(53),
  pointsProps: logoOfWidth(18),
};

/** What a product is: name, part number, rating, warranty, and how promotions treat it. */
export const ProductSummary = memo(function ProductSummary({ product, reviewSummary }: Props) {
  const { partNumber, warrantyDetails, bonusPoints } = product;
  const warrantiesUrl = useSelector(getWarrantiesUrl);
  const { createAndExecuteAppAction } = useAppActions();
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
      {!!warrantyDetails && (
        <Touchable
          accessibilityRole="link"
          hitSlop={generateHitSlop(scale(10))}
          onPress={() => createAndExecuteAppAction(warrantiesUrl)}
        >
          <ScaledText numberOfLines={1} style={styles.warranty}>
            {warrantyDetails}
          </ScaledText>
        </Touchable>
      )}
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
  warranty: { ...typography.small, color: palette.lightBlue, textDecorationLine: 'underline' },
  centered: { alignSelf: 'center', justifyContent: 'center', marginTop: scale(4) },
  exclusion: { fontWeight: FontWeight.Bold, textAlign: 'center' },
});
