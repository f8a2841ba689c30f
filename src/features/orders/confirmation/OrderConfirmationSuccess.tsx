import type { Address } from '@client/contract/customer/address';
import dayjs from 'dayjs';
import { useEffect, useMemo } from 'react';
import { useSurveyUrlWithQueryParams } from '@/core/actions/useSurveyUrlWithQueryParams';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { logger } from '@/core/api/logger';
import { useCurrentTime } from '@/core/device/useCurrentTime';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import type { RouteParams } from '@/core/navigation/routeParams';
import { MobilePushAttributes } from '@/core/push/MobilePushAttributes';
import { PushNotificationsService } from '@/core/push/PushNotificationsService';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { hasPayPalPayment } from '@/features/checkout/common/paymentHelpers';
import {
  RecommendationEvent,
  RecommendationScreen,
} from '@/features/product/recommendations/RecommendationParams';
import { RecommendationService } from '@/features/product/recommendations/RecommendationService';
import { getAllItems, getOrderNumber, type OrderInfo } from '../common/orderInfo';
import { ThankYouLayout } from '../common/ThankYouLayout';
import { CustomerSurveyModal } from '../survey/CustomerSurveyModal';
import { AppReviewService } from './AppReviewService';
import { CreateProfile, type CreateUserAddress } from './CreateProfile';
import { OrderConfirmationInformation } from './OrderConfirmationInformation';
import { UnableToRegister } from './UnableToRegister';

interface Props extends Omit<RouteParams['OrderConfirmation'], 'orderId'> {
  orderInfo: OrderInfo;
  showCustomerSurvey: boolean;
  customerSurveyUrl?: string;
}

const isCreateUserAddress = (address?: Address): address is CreateUserAddress =>
  !!address?.email1 && !!address.phone1;

const createProfile = (address: CreateUserAddress, isUnableToRegister: boolean) =>
  isUnableToRegister ? <UnableToRegister /> : <CreateProfile address={address} />;

const sendReturnHomeGAEvent = () =>
  AnalyticsService.trackGAEvent({
    category: EventCategory.CartAndCheckout,
    action: 'order confirmation',
    label: 'return home',
  });

export function returnHome() {
  sendReturnHomeGAEvent();
  NavigationService.navigate(Routes.Home());
}

export function OrderConfirmationSuccess({
  orderItems,
  orderInfo,
  shouldCreateUserProfile,
  address,
  showCustomerSurvey,
  customerSurveyUrl = '',
}: Props) {
  const checkoutDate = dayjs(useCurrentTime()).format('MM/DD/YYYY');
  useEffect(() => {
    void PushNotificationsService.setAttribute(MobilePushAttributes.LastCheckoutCompletion, checkoutDate);
  }, [checkoutDate]);

  const report = useStableCallback(() => {
    logger.info('Purchase event logic started');
    AnalyticsService.trackPurchase(orderInfo, orderItems);
    return reportToRecommendations(orderInfo);
  });
  useEffect(() => {
    const subscription = report();
    return () => subscription.unsubscribe();
  }, []);
  useEffect(() => {
    const subscription = AppReviewService.requestReviewDelayed().subscribe();
    return () => subscription.unsubscribe();
  }, []);

  const surveyQuery = useMemo(() => describeForSurvey(orderInfo), [orderInfo]);
  const surveyUrl = useSurveyUrlWithQueryParams(customerSurveyUrl, surveyQuery);
  const email = orderInfo.billingAddress?.email1;
  const isUnableToRegister =
    !!address && hasPayPalPayment(orderInfo.paymentInstructions) && email !== address.email1;

  return (
    <>
      <ThankYouLayout
        title="Thank You for Your Order"
        message={
          <OrderConfirmationInformation
            orderId={getOrderNumber(orderInfo)}
            orderTotal={orderInfo.grandTotal}
            confirmationEmail={email}
          />
        }
        showReturnHome={!shouldCreateUserProfile || isUnableToRegister}
        onLeave={returnHome}
      >
        {shouldCreateUserProfile &&
          isCreateUserAddress(address) &&
          createProfile(address, isUnableToRegister)}
      </ThankYouLayout>
      {surveyUrl && showCustomerSurvey && (
        <CustomerSurveyModal
          isVisible={!shouldCreateUserProfile}
          customerSurveyUrl={surveyUrl}
          orderInfo={orderInfo}
        />
      )}
    </>
  );
}

function reportToRecommendations(order: OrderInfo) {
  const items = getAllItems(order);
  return RecommendationService.trackEvent({
    screen: RecommendationScreen.ORDER_CONFIRMATION_SUCCESS,
    event: RecommendationEvent.CHECKOUT,
    productIds: items.map((item) => item.productId),
    quantities: items.map((item) => item.quantity),
    prices: items.map((item) => item.totalPrice),
    grandTotal: order.grandTotal,
    transactionId: getOrderNumber(order),
  }).subscribe();
}

const joinDistinct = (values: string[]) => [...new Set(values)].join(',');

function describeForSurvey(order: OrderInfo) {
  const { sthItems = [], sddItems = [], ispuItems = [], billingAddress } = order;
  const kinds = Object.entries({ STH: sthItems, SDD: sddItems, ISPU: ispuItems });
  return {
    orderNumber: getOrderNumber(order),
    email: billingAddress?.email1,
    phoneNumber: billingAddress?.phone1,
    purchaseDate: order.placedDate,
    fulfillmentType: kinds.flatMap(([kind, items]) => (items.length > 0 ? kind : [])).join(','),
    fulfillmentStore: joinDistinct(ispuItems.flatMap((item) => item.store?.nickName ?? [])) || undefined,
    productSKU: joinDistinct([...sthItems, ...sddItems, ...ispuItems].map((item) => item.productId)),
  };
}
