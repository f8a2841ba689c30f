import { StyleSheet, View } from 'react-native';
import { type Observable, of, switchMap } from 'rxjs';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { LaunchDarklyService } from '@/core/flags/LaunchDarklyService';
import { isBaseOrderDetails } from '@/core/orders/orderRecords';
import { useValueObservable } from '@/core/streams/useValueObservable';
import { Link } from '@/ui/base/Link';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import type { OrderInfo } from '../common/orderInfo';
import { helpDeskArticle } from './cancellationState';
import { OrderCancellationButton } from './OrderCancellationButton';

interface Props {
  orderInfo: OrderInfo;
  isGuestOrderLookup: boolean;
  reloadOrderInfo: () => void;
}

const getIsCancellable = (orderInfo$: Observable<OrderInfo>) =>
  orderInfo$.pipe(
    switchMap((order) =>
      isBaseOrderDetails(order) && order.isCancellable
        ? LaunchDarklyService.retrieveFlag$<boolean>(LaunchDarklyFlags.EnableOrderCancellation, true)
        : of(false),
    ),
  );

export function OrderCancellation({ orderInfo, isGuestOrderLookup, reloadOrderInfo }: Props) {
  const isCancellable = useValueObservable(getIsCancellable, [orderInfo], false);
  const isPlaced = isBaseOrderDetails(orderInfo);
  const guest = isGuestOrderLookup ? orderInfo.billingAddress : undefined;
  return (
    <View style={styles.section}>
      {isCancellable && isPlaced && (
        <OrderCancellationButton
          order={orderInfo}
          email={guest?.email1}
          lastName={guest?.lastName}
          reloadOrderInfo={reloadOrderInfo}
        />
      )}
      <ScaledText style={styles.text}>Need to Cancel Your Order?</ScaledText>
      <Link
        href={helpDeskArticle('How-do-I-cancel-an-online-order')}
        underlined
        accessibilityLabel="See Our Cancellation Policy"
        style={typography.smallBold}
      >
        See Our Cancellation Policy
      </Link>
      {!isPlaced && (
        <ScaledText style={styles.text}>
          Note : While an order has a pending status, it cannot be cancelled.
        </ScaledText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { alignItems: 'center', paddingVertical: scale(16) },
  text: { ...typography.small, lineHeight: scale(22), paddingHorizontal: scale(16), textAlign: 'center' },
});
