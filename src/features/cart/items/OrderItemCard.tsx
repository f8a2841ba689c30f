import type { Product, ProductDeliveryInfo } from '@client/contract/catalog/product';
import type { DeliveryEstimate } from '@client/contract/catalog/sameDayDelivery';
import type { OrderItemWithoutDeliveryInfo } from '@client/contract/commerce/cart';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { getOrderItemSddAvailability } from '@/features/fulfillment/common/sameDayDeliveryUtils';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { CardCloseButton } from './CardCloseButton';
import { CartCardFooter } from './CartCardFooter';
import { CartFulfillmentError } from './CartFulfillmentError';
import { cartCardFrame } from './cartCardFrame';
import { confirmRemoval } from './confirmRemoval';
import { determineSDDFulfillmentError } from './determineSDDFulfillmentError';
import { getPriceAsyncStateForOrderItem } from './getPriceAsyncStateForOrderItem';
import { OrderItemSummary, type OrderItemSummaryProps } from './OrderItemSummary';

type Line = OrderItemWithoutDeliveryInfo;

interface Props extends OrderItemSummaryProps {
  isLoadingDeliveryInfo: boolean;
  getProductDeliveryInfo: (productId: string) => ProductDeliveryInfo | undefined;
  deliveryEstimate?: DeliveryEstimate;
  hasSameDayDeliveryEligibleZip?: boolean;
  /** Turn it off when the screen asks a question of its own. */
  requestRemovalConfirmation?: boolean;
  /** For analytics. */
  categoryPathsNames?: Product['categoryPathsNames'];
  showProductDetails: (orderItem: Line) => void;
  onEditClick: (orderItem: Line) => void;
  onRemoveClick: (orderItem: Line) => void;
  onSavedForLaterClick: (orderItem: Line) => void;
  /** Call `onCancel` when the change is declined or fails: the picker shows the line's quantity again. */
  onQuantityChange?: (orderItem: Line, quantity: number, onCancel: () => void) => void;
}

/** One line of the cart. It changes nothing itself. Keep its props stable: a cart may hold dozens of these. */
export const OrderItemCard = memo(function OrderItemCard({
  isLoadingDeliveryInfo,
  getProductDeliveryInfo,
  deliveryEstimate,
  hasSameDayDeliveryEligibleZip,
  requestRemovalConfirmation = true,
  categoryPathsNames,
  showProductDetails,
  onEditClick,
  onRemoveClick,
  onSavedForLaterClick,
  onQuantityChange,
  ...summary
}: Props) {
  const { orderItem, showQuantityPicker = false } = summary;
  const { isMissingFromUnbxd } = orderItem;
  const availability = orderItem.availability ?? getOrderItemSddAvailability(orderItem, deliveryEstimate);
  const sddFulfillmentError = determineSDDFulfillmentError(
    orderItem,
    getProductDeliveryInfo(orderItem.productId),
    deliveryEstimate,
    hasSameDayDeliveryEligibleZip,
  );

  // Here, so that the summary doesn't render again when the category paths arrive.
  const openDetails = useStableCallback(() => {
    AnalyticsService.trackSelectItem({
      listName: 'order items list',
      listId: 'cart & checkout items list',
      productId: orderItem.productId,
      productName: orderItem.productName,
      productBrand: orderItem.manufacturerName,
      productCategory: orderItem.category,
      categoryPathsNames,
      productPrice: getPriceAsyncStateForOrderItem(orderItem).item?.unitPrice,
    });
    showProductDetails(orderItem);
  });
  const remove = useStableCallback(() => {
    if (!requestRemovalConfirmation) return onRemoveClick(orderItem);
    confirmRemoval('Are you sure you want to remove this item from your cart?', () =>
      onRemoveClick(orderItem),
    );
  });
  const changeQuantity = useStableCallback((quantity: number, onCancel: () => void) =>
    onQuantityChange?.(orderItem, quantity, onCancel),
  );

  return (
    <View
      testID={`Cart Item ${orderItem.partNumber}`}
      style={[styles.card, orderItem.restrictedForSale && styles.restricted]}
    >
      <OrderItemSummary {...summary} onPress={openDetails} />
      {!isLoadingDeliveryInfo && (
        <CartFulfillmentError
          availability={availability}
          fulfillment={orderItem.fulfillment}
          factoryDirectOrder={orderItem.factoryDirectOrder}
          isMissingFromUnbxd={isMissingFromUnbxd}
          deliveryEstimate={deliveryEstimate}
          sddFulfillmentError={sddFulfillmentError}
          editFulfillment={() => !isMissingFromUnbxd && onEditClick(orderItem)}
        />
      )}
      <CartCardFooter
        orderItem={orderItem}
        onEditClick={onEditClick}
        onRemove={remove}
        onSavedForLaterClick={onSavedForLaterClick}
        onQuantityChange={changeQuantity}
        hasError={!isLoadingDeliveryInfo && !availability.available}
        showQuantityPicker={showQuantityPicker}
      />
      {/* Last, so that its touch area is above the product's. */}
      {showQuantityPicker && (
        <CardCloseButton
          accessibilityLabel="Remove Item"
          accessibilityHint={orderItem.productName}
          onPress={remove}
          reach={18}
          style={styles.close}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  card: { ...cartCardFrame, marginVertical: scale(6), padding: scale(12) },
  restricted: { borderWidth: 1, borderColor: palette.orvaneRed },
  close: { position: 'absolute', top: scale(14), right: scale(14) },
});
