import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { isPartialOrder } from '@/core/orders/orderRecords';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useFontSizeScaleFactor } from '@/ui/base/useFontSizeScaleFactor';
import { ActionButton } from '@/ui/controls/ActionButton';
import { CardLayout } from '@/ui/controls/CardLayout';
import { Status } from '@/ui/display/Status';
import { formatOrderDate, pendingStatus } from '../common/orderInfo';
import type { OrderHistoryItem } from './useOrderHistory';

const getCardDetails = (entry: OrderHistoryItem) =>
  isPartialOrder(entry)
    ? { id: entry.orderId, status: entry.orderStatus, navigationParams: { orderId: entry.orderId } }
    : { id: entry.id, status: pendingStatus, navigationParams: { orderCreationRequestId: entry.id } };

export const OrderHistoryCard = memo(function OrderHistoryCard({
  orderHistoryItem,
}: {
  orderHistoryItem: OrderHistoryItem;
}) {
  const isStacked = useFontSizeScaleFactor() > 1;
  const { id, status, navigationParams } = getCardDetails(orderHistoryItem);
  const date = formatOrderDate(orderHistoryItem.placedDate);
  return (
    <CardLayout>
      <View style={styles.content}>
        <View style={!isStacked && styles.row}>
          <Status status={status} textStyle={!isStacked && styles.status} />
          <ScaledText
            accessibilityLabel={`Order Number ${id}`}
            style={styles.number}
          >{`Order No: ${id}`}</ScaledText>
        </View>
        <ScaledText style={styles.total}>{`$${Number(orderHistoryItem.grandTotal).toFixed(2)}`}</ScaledText>
        <ScaledText accessibilityLabel={`Order date ${date}`} style={styles.date}>
          {date}
        </ScaledText>
        <ActionButton
          fullWidth
          accessibilityHint={`Order Number ${id}`}
          onPress={() => NavigationService.navigate(Routes.OrderDetails(navigationParams))}
        >
          View Details
        </ActionButton>
      </View>
    </CardLayout>
  );
});

const styles = StyleSheet.create({
  content: { padding: scale(16) },
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: scale(8) },
  status: { maxWidth: scale(170) },
  number: { ...typography.small, flexShrink: 1, color: palette.mediumVoid },
  total: { ...typography.headline, marginTop: scale(16) },
  date: { ...typography.caption, lineHeight: scale(20), color: palette.mediumVoid, marginBottom: scale(16) },
});
