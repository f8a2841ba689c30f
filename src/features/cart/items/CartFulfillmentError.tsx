import type { DeliveryEstimate } from '@client/contract/catalog/sameDayDelivery';
import type { OrderItemAvailability } from '@client/contract/commerce/cart';
import type {
  OrderItemFulfillment,
  SameDayDeliveryInformation,
  StoreFulfillmentInformation,
} from '@client/contract/commerce/fulfillment';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { StyleSheet } from 'react-native';
import { callPhone } from '@/core/actions/contactUtils';
import { formatStorePhone } from '@/core/texts/phoneUtils';
import { useFDOShippingPolicy } from '@/features/fulfillment/addToCart/useFDOShippingPolicy';
import { type FulfillmentError, FulfillmentErrorType } from '@/features/fulfillment/common/FulfillmentError';
import {
  describeDayIsOver,
  SameDayDeliveryWindow,
} from '@/features/fulfillment/options/SameDayDeliveryWindow';
import { PrivacyWrapper } from '@/ui/base/PrivacyWrapper';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { typography } from '@/ui/base/typography';
import { BrindlexIcon, ORVIcon } from '@/ui/icons/brandMarks';
import {
  DeliveryTruckIcon,
  SameDayDeliveryIcon,
  SameDayDeliveryUnavailableIcon,
} from '@/ui/icons/fulfillmentIcons';
import { BaseFulfillmentError, getAvailabilityLabel, InvalidAddress } from './BaseFulfillmentError';

interface Props {
  availability: OrderItemAvailability;
  fulfillment: OrderItemFulfillment;
  factoryDirectOrder: boolean;
  isMissingFromUnbxd: boolean;
  deliveryEstimate?: DeliveryEstimate;
  sddFulfillmentError?: FulfillmentError;
  editFulfillment: () => void;
}

/** Says why a line can't be fulfilled as chosen; renders nothing when it can. */
export function CartFulfillmentError({
  availability: { available, quantity },
  fulfillment,
  factoryDirectOrder,
  isMissingFromUnbxd,
  deliveryEstimate,
  sddFulfillmentError,
  editFulfillment,
}: Props) {
  const hasSameDayError = fulfillment.mode === FulfillmentMode.SameDayDelivery && !!sddFulfillmentError;
  if (available && !isMissingFromUnbxd && !hasSameDayError) return null;

  const stock = { isMissingFromUnbxd, quantity };
  switch (fulfillment.mode) {
    case FulfillmentMode.StorePickup:
      return (
        <StorePickupFulfillmentError
          {...stock}
          options={fulfillment.options}
          editFulfillment={editFulfillment}
        />
      );
    case FulfillmentMode.HomeShipping:
      return <HomeShippingFulfillmentError {...stock} factoryDirectOrder={factoryDirectOrder} />;
    case FulfillmentMode.SameDayDelivery:
      return (
        <SameDayDeliveryFulfillmentError
          {...stock}
          available={available}
          fulfillmentError={sddFulfillmentError}
          deliveryEstimate={deliveryEstimate}
          options={fulfillment.options}
          editFulfillment={editFulfillment}
        />
      );
    default:
      return null;
  }
}

type Stock = { isMissingFromUnbxd: boolean; quantity?: number };

function StorePickupFulfillmentError({
  isMissingFromUnbxd,
  quantity,
  options: { address, branding, phone },
  editFulfillment,
}: Stock & { options: StoreFulfillmentInformation; editFulfillment: () => void }) {
  return (
    <BaseFulfillmentError
      hasAvailabilityError
      icon={branding === 'BX' ? BrindlexIcon : ORVIcon}
      label={getAvailabilityLabel(isMissingFromUnbxd, quantity)}
      address={<InvalidAddress address={address} onEditPress={editFulfillment} />}
      details={
        <ScaledText style={typography.small}>
          {'Call '}
          {phone ? (
            <ScaledText accessibilityRole="link" onPress={() => callPhone(phone)} style={styles.phone}>
              {formatStorePhone(phone)}
            </ScaledText>
          ) : (
            'the store'
          )}
          {' to order or select a different store.'}
        </ScaledText>
      }
    />
  );
}

function HomeShippingFulfillmentError({
  isMissingFromUnbxd,
  quantity,
  factoryDirectOrder,
}: Stock & { factoryDirectOrder: boolean }) {
  const { isFDOShippingPolicyEnabled, fdoFulfillmentSubtitle } = useFDOShippingPolicy(false);
  if (isFDOShippingPolicyEnabled === undefined) return null;
  const subtitle = isFDOShippingPolicyEnabled && factoryDirectOrder && fdoFulfillmentSubtitle;
  return (
    <BaseFulfillmentError
      hasAvailabilityError
      icon={DeliveryTruckIcon}
      label={getAvailabilityLabel(isMissingFromUnbxd, quantity)}
      details={!!subtitle && <ScaledText style={typography.small}>{subtitle}</ScaledText>}
    />
  );
}

interface SameDayProps extends Stock {
  available: boolean;
  fulfillmentError?: FulfillmentError;
  deliveryEstimate?: DeliveryEstimate;
  options: SameDayDeliveryInformation;
  editFulfillment: () => void;
}

function SameDayDeliveryFulfillmentError(props: SameDayProps) {
  const { available, isMissingFromUnbxd, fulfillmentError, deliveryEstimate, options, editFulfillment } =
    props;
  const hasAvailabilityError = !available || isMissingFromUnbxd;
  return (
    <BaseFulfillmentError
      hasAvailabilityError={hasAvailabilityError}
      fulfillmentError={fulfillmentError}
      icon={fulfillmentError ? SameDayDeliveryUnavailableIcon : SameDayDeliveryIcon}
      label={getSameDayLabel(props)}
      address={
        !fulfillmentError && (
          <PrivacyWrapper privacy="mask">
            <InvalidAddress prefix="Delivering to " address={options.zip} onEditPress={editFulfillment} />
          </PrivacyWrapper>
        )
      }
      details={
        !hasAvailabilityError && (
          <SameDayDeliveryWindow
            fulfillmentError={fulfillmentError}
            windowExpireTime={deliveryEstimate?.deliveryWindows?.[0]?.expires}
            storeTimeZone={deliveryEstimate?.storeTimeZone}
          />
        )
      }
    />
  );
}

function getSameDayLabel({ isMissingFromUnbxd, quantity, fulfillmentError }: SameDayProps): string {
  if (isMissingFromUnbxd || !fulfillmentError) return getAvailabilityLabel(isMissingFromUnbxd, quantity);
  return fulfillmentError.type === FulfillmentErrorType.NoLongerAvailableToday
    ? describeDayIsOver(fulfillmentError)
    : 'Same Day Home Delivery Unavailable';
}

const styles = StyleSheet.create({ phone: { color: palette.lightBlue, textDecorationLine: 'underline' } });
