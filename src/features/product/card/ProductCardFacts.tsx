import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { scale } from '@/ui/base/scale';
import { BonusPoints } from '../promotions/BonusPoints';
import { PromotionEligibility } from '../promotions/PromotionEligibility';
import { CombinedPartNumberAndRating } from './CombinedPartNumberAndRating';
import { ProductFulfillmentUnavailable } from './ProductFulfillmentUnavailable';
import { WarrantyLink } from './WarrantyLink';

/** The lines below a card's product name: rating, warranty, notices and bonus points. */
export const ProductCardFacts = memo(function ProductCardFacts({
  product,
  isUnavailable,
}: {
  product: ProductWithOldPrice;
  isUnavailable: boolean;
}) {
  const { warrantyDetails } = product;
  return (
    <>
      <CombinedPartNumberAndRating
        rating={product.reviewAverageScore}
        reviewsCount={product.reviewsCount}
        partNumber={product.partNumber}
        componentStyle={styles.rating}
      />
      {!!warrantyDetails && <WarrantyLink warrantyDetails={warrantyDetails} />}
      {isUnavailable && <ProductFulfillmentUnavailable />}
      <PromotionEligibility item={product} />
      <BonusPoints points={product.bonusPoints} />
    </>
  );
});

const styles = StyleSheet.create({
  rating: { marginTop: scale(4) },
});
