import type { Store } from '@client/contract/vehicles/store';
import { memo, useMemo } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { isBaseOrderDetails } from '@/core/orders/orderRecords';
import { getOrderNumber, type OrderInfo, pendingStatus } from '@/features/orders/common/orderInfo';
import { palette } from '@/ui/base/palette';
import { homeScreenComponentBottomOffset, homeScreenComponentTopOffset, scale } from '@/ui/base/scale';
import { CardLayout } from '@/ui/controls/CardLayout';
import { borderRadius } from '@/ui/controls/CardLayout.styles';
import { CardTitle } from './CardTitle';
import { groupShipments } from './groupShipments';
import { ShipmentLocation } from './ShipmentLocation';

interface Props {
  orderInfo: OrderInfo;
  /** The records of the order's pickup stores. */
  stores: Store[];
  loading: boolean;
}

/** An order's progress, with a section for each way in which its items arrive. It opens the order's details. */
export const StatusCard = memo(function StatusCard({ orderInfo, stores, loading }: Props) {
  const id = getOrderNumber(orderInfo);
  const isOrder = isBaseOrderDetails(orderInfo);
  const status = isOrder ? orderInfo.orderStatus : pendingStatus;

  const shipments = useMemo(() => {
    const storesById = new Map(stores.map((store) => [store.id, store]));
    return groupShipments(orderInfo).map(({ key, items }, index, groups) => (
      <ShipmentLocation
        key={key}
        items={items}
        status={status}
        storesById={storesById}
        isLast={index === groups.length - 1}
      />
    ));
  }, [orderInfo, stores, status]);

  const openDetails = () =>
    NavigationService.navigate(
      Routes.OrderDetails(isOrder ? { orderId: id } : { orderCreationRequestId: id }),
    );

  return (
    // As one accessibility element, the card would hide its buttons from screen readers. They open it by its number.
    <CardLayout onPress={openDetails} isAccessibilityContainer={false} containerStyle={styles.card}>
      <CardTitle orderInfoId={id} grandTotal={orderInfo.grandTotal} openDetails={openDetails} />
      {shipments}
      {loading && (
        <View style={[StyleSheet.absoluteFill, styles.reloading]}>
          <ActivityIndicator accessibilityLabel="Updating order" size="large" color={palette.orvaneBlack} />
        </View>
      )}
    </CardLayout>
  );
});

const styles = StyleSheet.create({
  card: {
    marginTop: homeScreenComponentTopOffset,
    marginBottom: homeScreenComponentBottomOffset,
    marginHorizontal: scale(8),
    padding: scale(12),
  },
  reloading: {
    justifyContent: 'center',
    borderRadius,
    backgroundColor: palette.semiTransparentLightGray,
    // Otherwise a tap on a button below, such as a second one on "close", would open the order.
    pointerEvents: 'none',
  },
});
