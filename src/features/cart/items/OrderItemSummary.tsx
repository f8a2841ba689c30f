import type { OrderItemWithoutDeliveryInfo, PromoCode } from '@client/contract/commerce/cart';
import { memo, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ProductCardInfo } from '@/features/product/card/ProductCardInfo';
import { WarrantyLink } from '@/features/product/card/WarrantyLink';
import { BaseProductPricing } from '@/features/product/pricing/BaseProductPricing';
import { CoreProductPricing } from '@/features/product/pricing/CoreProductPricing';
import { PromotionEligibility } from '@/features/product/promotions/PromotionEligibility';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { BadgeRow } from './BadgeRow';
import { getPriceAsyncStateForOrderItem } from './getPriceAsyncStateForOrderItem';
import { HazardWarningMessage } from './HazardWarningMessage';

type Line = OrderItemWithoutDeliveryInfo;

export interface OrderItemSummaryProps {
  orderItem: Line;
  activePromoCodes?: readonly PromoCode[];
  /** The cart's bundle promotions. */
  orderItemsLevelPromos?: readonly PromoCode[];
  isEligibleForRebate?: boolean;
  /** Without the picker the quantity is shown as a text. */
  showQuantityPicker?: boolean;
}

/** What a cart line holds and costs: badges, product, notices and price. */
export const OrderItemSummary = memo(function OrderItemSummary({
  orderItem,
  activePromoCodes = [],
  orderItemsLevelPromos = [],
  isEligibleForRebate = false,
  showQuantityPicker,
  onPress,
}: OrderItemSummaryProps & { onPress: () => void }) {
  const { productId, productName, manufacturerName, warrantyDetails, prop65 } = orderItem;
  const [coreChargeModalVisible, setCoreChargeModalVisible] = useState(false);
  const price = useMemo(() => getPriceAsyncStateForOrderItem(orderItem), [orderItem]);
  const hasOneOf = (promotions: readonly PromoCode[]) =>
    orderItem.promoCodes.some((own) => promotions.some(({ code }) => code === own.code));
  const isDiscounted = hasOneOf(activePromoCodes);

  return (
    <>
      <BadgeRow
        isDiscounted={isDiscounted}
        isExcludedFromPromos={orderItem.excludedFromPromotions && !isDiscounted}
        isBundled={hasOneOf(orderItemsLevelPromos)}
        isOnSale={!!price.item && price.item.unitPrice < price.item.regularRetail}
        hasCoreCharge={!!orderItem.coreCharge}
        isEligibleForRebate={isEligibleForRebate}
      />
      <ProductCardInfo
        productId={productId}
        productName={productName}
        manufacturerName={manufacturerName}
        partNumber={orderItem.partNumber}
        thumbnail={orderItem.thumbnail}
        imageSize={scale(88)}
        withDetailsLink
        navigateToDetails={onPress}
        productNameStyle={styles.name}
      >
        {!!warrantyDetails && <WarrantyLink warrantyDetails={warrantyDetails} />}
        {prop65 && <HazardWarningMessage prop65={prop65} />}
        <PromotionEligibility item={orderItem} />
        <View style={styles.priceRow}>
          <BaseProductPricing price={price} style={styles.price} />
          {!showQuantityPicker && (
            <ScaledText style={typography.small}>
              <ScaledText style={typography.smallDemi}>{'Qty: '}</ScaledText>
              {orderItem.quantity}
            </ScaledText>
          )}
        </View>
        <CoreProductPricing
          price={price}
          coreChargeModalVisible={coreChargeModalVisible}
          setCoreChargeModalVisible={setCoreChargeModalVisible}
        />
      </ProductCardInfo>
    </>
  );
});

const styles = StyleSheet.create({
  // Clear of the card's close button.
  name: { marginRight: scale(24) },
  priceRow: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginTop: scale(8),
  },
  price: { flexShrink: 1 },
});
