import { StyleSheet, View } from 'react-native';
import { isBaseOrderDetails } from '@/core/orders/orderRecords';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useStyles } from '@/ui/base/useStyles';
import { Barcode } from '@/ui/display/Barcode';
import { Divider } from '@/ui/display/Divider';
import { dotSize } from '@/ui/display/dotSize';
import { Status } from '@/ui/display/Status';
import { formatOrderDate, getOrderNumber, type OrderInfo, pendingStatus } from '../common/orderInfo';
import { DetailRow } from './DetailRow';

export function OrderDetailsInformation({ orderInfo }: { orderInfo: OrderInfo }) {
  const { styles } = useStyles(createStyles);
  const number = getOrderNumber(orderInfo);
  return (
    <>
      <DetailRow label="Order No." style={styles.number}>
        <ScaledText style={typography.bodyBold}>{number}</ScaledText>
      </DetailRow>
      <View style={styles.barcode}>
        <Barcode
          format="CODE39"
          label=""
          code={`I${number.padStart(16, '0')}`}
          barWidth={scale(1)}
          height={scale(75)}
        />
      </View>
      <Divider />
      <DetailRow label="Order Status">
        <Status
          status={isBaseOrderDetails(orderInfo) ? orderInfo.orderStatus : pendingStatus}
          textStyle={styles.status}
          symbolStyle={styles.dot}
        />
      </DetailRow>
      <Divider />
      <DetailRow label="Order Date">{formatOrderDate(orderInfo.placedDate)}</DetailRow>
    </>
  );
}

const createStyles = ({ fontSizeScaleFactor }: { fontSizeScaleFactor: number }) =>
  StyleSheet.create({
    number: { paddingBottom: 0 },
    barcode: { alignItems: 'center', marginVertical: scale(8), paddingHorizontal: scale(16) },
    status: { ...typography.bodyBold, maxWidth: scale(200, fontSizeScaleFactor), textAlign: 'right' },
    dot: { marginTop: (fontSizeScaleFactor * scale(24) - dotSize) / 2 },
  });
