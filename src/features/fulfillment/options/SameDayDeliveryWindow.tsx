import { StyleSheet } from 'react-native';
import { convertCurrencyToString, DollarSignPosition } from '@/core/texts/convertCurrencyToString';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { typography } from '@/ui/base/typography';
import { type FulfillmentError, FulfillmentErrorType } from '../common/FulfillmentError';
import { formatCutOffTime } from '../common/fulfillmentUtils';

interface Props {
  deliveryCost?: number;
  fulfillmentError?: FulfillmentError;
  windowExpireTime?: string;
  storeTimeZone?: string;
}

/** The fee and order-by time of a same-day delivery, or why there is none. */
export function SameDayDeliveryWindow({
  deliveryCost,
  fulfillmentError,
  windowExpireTime,
  storeTimeZone,
}: Props) {
  const errorMessage = fulfillmentError && determineErrorMessage(fulfillmentError);
  if (errorMessage) return <ScaledText style={styles.error}>{errorMessage}</ScaledText>;

  const time = formatCutOffTime(windowExpireTime, storeTimeZone);
  if (!time) return <ScaledText style={typography.small}>Get it today.</ScaledText>;
  return (
    <ScaledText style={typography.small}>
      {`${constructCostMessage(deliveryCost)}. Order by`}
      <ScaledText style={styles.time}>{` ${time}.`}</ScaledText>
    </ScaledText>
  );
}

function determineErrorMessage({ type, expires, cutOffTime, storeTimeZone }: FulfillmentError) {
  switch (type) {
    case FulfillmentErrorType.ExpiredDeliveryWindows: {
      const time = formatCutOffTime(expires, storeTimeZone);
      return time ? `Not available after ${time}.` : 'Not available.';
    }
    case FulfillmentErrorType.NoLongerAvailableToday:
      return describeDayIsOver({ cutOffTime, storeTimeZone });
    case FulfillmentErrorType.IneligibleItem:
      return 'This item is no longer eligible for Same Day Home Delivery.';
    case FulfillmentErrorType.IneligibleZip:
      return 'ZIP code is out of deliverable area.';
    case FulfillmentErrorType.MissingProductInformation:
      return 'Please try again later.';
    case FulfillmentErrorType.NoDeliveryWindows:
      return 'No Same Day Home Delivery slots left for today.';
    case FulfillmentErrorType.NoDeliveryEstimate:
      return 'Same Day Home Delivery is currently unavailable.';
    case FulfillmentErrorType.NotEnoughQuantity:
      return undefined;
  }
}

export function describeDayIsOver({ cutOffTime, storeTimeZone }: Omit<FulfillmentError, 'type'>): string {
  const time = formatCutOffTime(cutOffTime, storeTimeZone);
  return time
    ? `Same Day Home Delivery is not available after ${time}.`
    : 'Same Day Home Delivery is no longer available today.';
}

function constructCostMessage(deliveryCost?: number): string {
  if (deliveryCost === undefined) return 'Get it today';
  return deliveryCost > 0
    ? `Delivers for ${convertCurrencyToString(deliveryCost, DollarSignPosition.PREFIX)} per order`
    : 'Delivers for free';
}

const styles = StyleSheet.create({
  error: { ...typography.small, color: palette.mediumVoid },
  time: { fontWeight: FontWeight.Demi },
});
