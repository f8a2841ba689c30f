import { StyleSheet } from 'react-native';
import { OrderPricing } from '@/features/checkout/summary/OrderPricing';
import { scale } from '@/ui/base/scale';
import { OrderTotal } from '@/ui/display/OrderTotal';
import { getAllItems, type OrderInfo } from '../common/orderInfo';
import { orderDetailsStyles } from './orderDetailsStyles';

export function OrderDetailsSummary({ orderInfo: order }: { orderInfo: OrderInfo }) {
  const items = getAllItems(order);
  // An order without split charges counts its same-day delivery as shipping.
  const isSplit = typeof order.sddShippingCharge === 'number' && typeof order.sthShippingCharge === 'number';
  const hasSameDay = order.sddItems?.length > 0;
  return (
    <>
      <OrderPricing
        pricing={{
          subTotal: order.productSubtotal,
          totalAdjustment: order.totalAdjustment,
          totalCoreCharge: order.totalCoreCharge,
          totalTax: order.totalTax,
          totalShipping: isSplit ? order.sthShippingCharge : order.totalShippingCharge,
          totalFees: order.totalFees,
          sameDayDeliveryCharge: order.sddShippingCharge,
        }}
        itemCount={items.reduce((sum, { quantity }) => sum + quantity, 0)}
        hasSameDayDeliveryItems={hasSameDay && isSplit}
        hasShippedItems={order.sthItems?.length > 0 || (hasSameDay && !isSplit)}
        discountedProducts={items
          .filter((item) => item.adjustment < 0)
          .map((item) => ({
            productId: item.productId,
            productName: item.name,
            manufacturerName: item.brandName,
          }))}
        divided
        addressIsSet
        titleStyle={orderDetailsStyles.titleStyle}
        style={orderDetailsStyles.inset}
      />
      <OrderTotal total={order.grandTotal} style={styles.total} />
    </>
  );
}

const styles = StyleSheet.create({ total: { marginVertical: scale(16) } });
