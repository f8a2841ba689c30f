import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { getIsGarageEmpty } from '@/core/store/garage';
import { scale } from '@/ui/base/scale';
import { ProductFitment } from '../fitment/ProductFitment';
import { ProductPromotionTeaser } from '../promotions/ProductPromotionTeaser';
import { ProductCardFacts } from './ProductCardFacts';
import { ProductCardInfo } from './ProductCardInfo';
import type { ProductCardContentProps } from './ProductCardProps';
import { ProductCardPurchase } from './ProductCardPurchase';

/** The blocks of a product card, from top to bottom. */
export function ProductCardContent(card: ProductCardContentProps) {
  const { product, price, handlers, isFreeGift, showFitment, fitmentVehicle } = card;
  const isGarageEmpty = useSelector(getIsGarageEmpty);
  const isPurchasable = product.shippable || product.storePickable;
  const discount = price.item?.promotion;
  return (
    <View style={styles.content}>
      <ProductCardInfo
        withDetailsLink
        productId={product.id}
        manufacturerName={product.manufacturerName}
        productName={product.productName}
        partNumber={product.partNumber}
        thumbnail={product.thumbnail}
        productNameLines={3}
        hidePartNumber={!isFreeGift}
        showFitment={showFitment}
        fitmentVehicle={fitmentVehicle}
        onPress={() => handlers.current.trackSelectItem(product)}
        navigateToDetails={
          card.opensOwnDetails ? () => handlers.current.openProductDetails?.(product) : undefined
        }
      >
        {!isFreeGift && (
          <ProductCardFacts product={product} isUnavailable={!isPurchasable && !card.hideFulfillment} />
        )}
      </ProductCardInfo>
      {discount && (
        <ProductPromotionTeaser
          productPricingDiscount={discount}
          productPromotion={card.productPromotion}
          promoTitle={card.promoTitle}
          promoCode={card.promoCode}
          showPromoDetailsModal={() => handlers.current.showPromoDetailsModal?.(product)}
        />
      )}
      {showFitment && !isFreeGift && (
        <ProductFitment
          productId={product.id}
          isGarageEmpty={isGarageEmpty}
          fitmentVehicle={fitmentVehicle}
          fitmentVehicleSpecLink={card.fitmentVehicleSpecLink}
          legacyFitmentStatus={product.fitmentStatus}
          fitmentDescriptions={product.fitmentApplicationDescriptions}
          isFitted={product.isFitted}
          ACESFitment={card.ACESFitment}
          allowManageGarage={card.allowFitmentManageGarage}
        />
      )}
      {card.recommendationReason}
      <ProductCardPurchase card={card} isPurchasable={isPurchasable} />
    </View>
  );
}

const styles = StyleSheet.create({ content: { gap: scale(8), padding: scale(8) } });
