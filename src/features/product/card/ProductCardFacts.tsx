import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { ReferenceKey } from '@/core/config/ReferenceKey';
import { getAppConfigUrl } from '@/core/store/config';
import { Link } from '@/ui/base/Link';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { BonusPoints } from '../promotions/BonusPoints';
import { PromotionEligibility } from '../promotions/PromotionEligibility';
import { CombinedPartNumberAndRating } from './CombinedPartNumberAndRating';
import { constructWarrantyDetailsAccessibilityLabel } from './constructWarrantyDetailsAccessibilityLabel';
import { ProductFulfillmentUnavailable } from './ProductFulfillmentUnavailable';

const getWarrantiesUrl = getAppConfigUrl(ReferenceKey.WARRANTIES);

/** The lines below a card's product name: rating, warranty, notices and bonus points. */
export const ProductCardFacts = memo(function ProductCardFacts({
  product,
  isUnavailable,
}: {
  product: ProductWithOldPrice;
  isUnavailable: boolean;
}) {
  const warrantiesUrl = useSelector(getWarrantiesUrl);
  const { warrantyDetails } = product;
  return (
    <>
      <CombinedPartNumberAndRating
        rating={product.reviewAverageScore}
        reviewsCount={product.reviewsCount}
        partNumber={product.partNumber}
        componentStyle={styles.rating}
      />
      {!!warrantyDetails && (
        <Link
          href={warrantiesUrl}
          accessibilityLabel={constructWarrantyDetailsAccessibilityLabel(warrantyDetails)}
          numberOfLines={1}
          style={styles.warranty}
        >
          {warrantyDetails}
        </Link>
      )}
      {isUnavailable && <ProductFulfillmentUnavailable />}
      <PromotionEligibility item={product} />
      <BonusPoints points={product.bonusPoints} />
    </>
  );
});

const styles = StyleSheet.create({
  rating: { marginTop: scale(4) },
  warranty: {
    ...typography.caption,
    alignSelf: 'flex-start',
    maxWidth: '100%',
    // Padding and not a margin: it makes the link easier to hit.
    paddingVertical: scale(6),
    marginBottom: -scale(4),
    color: palette.lightBlue,
  },
});
