import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { ScaledText } from '@/ui/base/ScaledText';
import { useViewItemListTracking } from '@/ui/screen/useViewItemListTracking';
import { getAllItems, type OrderInfo } from '../common/orderInfo';
import { type DeliveryGroupItem, getDeliveryGroups, trackedList } from './deliveryGroups';
import { OrderItemsList } from './OrderItemsList';
import { orderDetailsStyles } from './orderDetailsStyles';

interface Props {
  orderInfo: OrderInfo;
  showOrderItemDetails: (item: DeliveryGroupItem) => void;
}

export function OrderDetailsDelivery({ orderInfo, showOrderItemDetails }: Props) {
  const groups = useMemo(() => getDeliveryGroups(orderInfo), [orderInfo]);
  const listItems = useMemo(
    () =>
      getAllItems(orderInfo).map((item) => ({
        productId: item.productId,
        productName: item.name,
        productBrand: item.brandName,
        productPrice: item.price,
      })),
    [orderInfo],
  );
  useViewItemListTracking({ ...trackedList, listItems, isReady: listItems.length > 0 });
  return (
    <>
      <ScaledText accessibilityRole="header" style={[orderDetailsStyles.titleStyle, styles.title]}>
        Delivery Details
      </ScaledText>
      <View style={orderDetailsStyles.inset}>
        <OrderItemsList
          groups={groups}
          shippingAddress={orderInfo.shippingAddress}
          isPastPurchase
          showSingleUnitPrice
          showOrderItemDetails={showOrderItemDetails}
        />
      </View>
    </>
  );
}

const styles = StyleSheet.create({ title: { paddingBottom: 0 } });
