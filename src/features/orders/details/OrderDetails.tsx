import type { BaseOrderDetails } from '@client/contract/commerce/order';
import { BadRequestError, NotFoundError } from '@client/contract/errors/typedErrors';
import { type ReactNode, useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { useComplexViewTracking } from '@/core/analytics/useComplexViewTracking';
import { logger } from '@/core/api/logger';
import { ShareService } from '@/core/catalog/ShareService';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { isBaseOrderDetails } from '@/core/orders/orderRecords';
import { useTask } from '@/core/streams/useTask';
import { defaultErrorMessage } from '@/core/texts/extractErrorMessage';
import { ToastService } from '@/core/toasts/ToastService';
import { constructProductPriceAsyncState } from '@/features/checkout/summary/pricingConstructors';
import { ProductDetailsTrayWrapper } from '@/features/product/details/ProductDetailsTrayWrapper';
import { phoneOS } from '@/platform/device/phone';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { SectionErrorBoundary } from '@/ui/base/SectionErrorBoundary';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useAnnouncement } from '@/ui/base/useAnnouncement';
import { Icon } from '@/ui/controls/Icon';
import { ShareIcon } from '@/ui/controls/ShareIcon';
import { commonStyles } from '@/ui/display/commonStyles';
import { Divider } from '@/ui/display/Divider';
import { CircleErrorFilledIcon } from '@/ui/icons/commonIcons';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { Loading } from '@/ui/screen/Loading';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { getAllItems, type OrderInfo } from '../common/orderInfo';
import type { DeliveryGroupItem } from './deliveryGroups';
import { OrderCancellation } from './OrderCancellation';
import { OrderDetailsDelivery } from './OrderDetailsDelivery';
import { OrderDetailsInformation } from './OrderDetailsInformation';
import { OrderDetailsPayment } from './OrderDetailsPayment';
import { OrderDetailsPickupPerson } from './OrderDetailsPickupPerson';
import { OrderDetailsSummary } from './OrderDetailsSummary';
import { useOrderInfo } from './useOrderInfo';

const getErrorText = (error: unknown) =>
  error instanceof BadRequestError || error instanceof NotFoundError
    ? "The information you have entered doesn't match our records. Please try again."
    : defaultErrorMessage;

export function OrderDetails() {
  const params = useRouteParams('OrderDetails');
  const { orderInfo, loading, error, reloadOrderInfo } = useOrderInfo(params);
  useComplexViewTracking({ screen: 'OrderDetails', campaignData: params.campaignData });
  const isGuestOrderLookup = !!(
    params.lookupParams ||
    params.krypto ||
    (params.orderId && params.validationMap)
  );

  const [selectedItem, setSelectedItem] = useState<DeliveryGroupItem>();
  const [isTrayVisible, setIsTrayVisible] = useState(false);
  const showOrderItemDetails = useCallback((item: DeliveryGroupItem) => {
    setSelectedItem(item);
    setIsTrayVisible(true);
  }, []);

  return (
    <ScreenLayout
      withScrollView={!error}
      style={{ container: commonStyles.pureBackground, scrollViewContent: styles.content }}
      header={
        <CustomHeader
          title="Orders"
          centerTitle
          rightComponent={
            orderInfo && isBaseOrderDetails(orderInfo) ? <ShareOrderButton order={orderInfo} /> : undefined
          }
        />
      }
      popup={
        selectedItem && (
          <ProductDetailsTrayWrapper
            productId={selectedItem.productId}
            isVisible={isTrayVisible}
            hideTray={() => setIsTrayVisible(false)}
            onTrayHide={() => setSelectedItem(undefined)}
            getPrice={() => constructProductPriceAsyncState(selectedItem.orderItemId, selectedItem.unitPrice)}
          />
        )
      }
    >
      <Loading isLoading={loading}>
        {orderInfo && (
          <>
            <Section name="information" orderInfo={orderInfo}>
              <OrderDetailsInformation orderInfo={orderInfo} />
            </Section>
            {getAllItems(orderInfo).length > 0 && (
              <Section name="delivery" orderInfo={orderInfo}>
                <OrderDetailsDelivery orderInfo={orderInfo} showOrderItemDetails={showOrderItemDetails} />
              </Section>
            )}
            {orderInfo.pickupPerson && (
              <Section name="pickup person" orderInfo={orderInfo}>
                <OrderDetailsPickupPerson pickupPerson={orderInfo.pickupPerson} />
              </Section>
            )}
            {orderInfo.paymentInstructions.length > 0 && (
              <Section name="payment" orderInfo={orderInfo}>
                <OrderDetailsPayment orderInfo={orderInfo} />
              </Section>
            )}
            <Section name="summary" orderInfo={orderInfo}>
              <OrderDetailsSummary orderInfo={orderInfo} />
            </Section>
            <OrderCancellation
              orderInfo={orderInfo}
              isGuestOrderLookup={isGuestOrderLookup}
              reloadOrderInfo={reloadOrderInfo}
            />
          </>
        )}
        {error && <LoadFailure error={error} />}
      </Loading>
    </ScreenLayout>
  );
}

type SectionProps = { name: string; orderInfo: OrderInfo; children: ReactNode };

const Section = ({ name, orderInfo, children }: SectionProps) => (
  <SectionErrorBoundary name={`Order ${name}`} resetKey={orderInfo}>
    {children}
    <Divider />
  </SectionErrorBoundary>
);

function ShareOrderButton({ order: { orderId, billingAddress } }: { order: BaseOrderDetails }) {
  const [run, isSharing] = useTask();
  const share = () =>
    run(
      () =>
        ShareService.shareOrderInfo({
          orderId,
          email: billingAddress?.email1 ?? '',
          lastName: billingAddress?.lastName ?? '',
        }),
      {
        next: ({ success, message }) => {
          if (phoneOS === 'android') AnalyticsService.trackShare('order details', orderId);
          else if (success) AnalyticsService.trackShare('order details', orderId, message);
        },
        error: (error) => {
          ToastService.showErrorToast(defaultErrorMessage);
          logger.error('Error sharing order details', error);
        },
      },
    );
  return <ShareIcon onPress={share} disabled={isSharing} containerStyle={styles.share} />;
}

function LoadFailure({ error }: { error: Error }) {
  const message = getErrorText(error);
  useAnnouncement(message);
  return (
    <View style={styles.failure}>
      <Icon Image={CircleErrorFilledIcon} imageSize={scale(40)} />
      <ScaledText style={styles.failureText}>{message}</ScaledText>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  share: { backgroundColor: palette.lighterGray },
  failure: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: scale(16) },
  failureText: {
    ...typography.body,
    fontWeight: FontWeight.Book,
    color: palette.darkRed,
    marginVertical: scale(16),
    textAlign: 'center',
  },
});
