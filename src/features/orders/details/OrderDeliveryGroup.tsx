import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import type { OrderAssociatedAddress } from '@client/contract/commerce/order';
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { PrivacyWrapper } from '@/ui/base/PrivacyWrapper';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useAppActions } from '@/ui/base/useAppActions';
import { Icon } from '@/ui/controls/Icon';
import { TextButton } from '@/ui/controls/TextButton';
import { Divider } from '@/ui/display/Divider';
import type { IconImage } from '@/ui/icons/drawIcon';
import { DeliveryTruckIcon, SameDayDeliveryIcon } from '@/ui/icons/fulfillmentIcons';
import { StoreOrvIcon } from '@/ui/icons/storeFrontIcons';
import { type DeliveryGroup, type DeliveryGroupItem, getTrackedShipments } from './deliveryGroups';
import { OrderItemComponent } from './OrderItemComponent';
import { StoreAddressDescription } from './StoreAddressDescription';

export type DeliveryGroupOptions = {
  shippingAddress?: OrderAssociatedAddress;
  isPastPurchase?: boolean;
  showSingleUnitPrice?: boolean;
  showOrderItemDetails?: (item: DeliveryGroupItem) => void;
};

const modes: Partial<Record<FulfillmentMode, { icon: IconImage; label: string }>> = {
  [FulfillmentMode.SameDayDelivery]: { icon: SameDayDeliveryIcon, label: 'Same Day Home Delivery' },
  [FulfillmentMode.HomeShipping]: { icon: DeliveryTruckIcon, label: 'Home Shipping' },
  [FulfillmentMode.StorePickup]: { icon: StoreOrvIcon, label: 'Store Pickup' },
};

const addressLine = ({ addressLine1, addressLine2, city, state, zipCode }: OrderAssociatedAddress) =>
  [addressLine1, addressLine2, city, `${state} ${zipCode}`.trim()].filter(Boolean).join(', ');

export function OrderDeliveryGroup({
  group: { fulfillmentMode, items, store },
  shippingAddress,
  isPastPurchase = false,
  showSingleUnitPrice,
  showOrderItemDetails,
}: DeliveryGroupOptions & { group: DeliveryGroup }) {
  const { createAndExecuteAppAction } = useAppActions();
  const isPickup = fulfillmentMode === FulfillmentMode.StorePickup;
  return (
    <View>
      <FulfillmentDescription mode={fulfillmentMode} />
      {isPickup && store && <StoreAddressDescription options={store} isPastPurchase={isPastPurchase} />}
      {!isPickup && shippingAddress && (
        <PrivacyWrapper privacy="mask">
          <ScaledText style={styles.address}>{addressLine(shippingAddress)}</ScaledText>
        </PrivacyWrapper>
      )}
      {getTrackedShipments(items).map(({ code, url }) => (
        <TextButton
          key={code}
          onPress={() => createAndExecuteAppAction(url)}
          textProps={{ numberOfLines: 1 }}
          textStyle={styles.tracking}
        >{`Track Shipment #${code}`}</TextButton>
      ))}
      {items.map((item, index) => (
        <Fragment key={item.orderItemId}>
          {index > 0 && <Divider />}
          <OrderItemComponent
            item={item}
            showSingleUnitPrice={showSingleUnitPrice}
            showMoreDetails={showOrderItemDetails}
          />
        </Fragment>
      ))}
    </View>
  );
}

function FulfillmentDescription({ mode }: { mode: FulfillmentMode }) {
  const look = modes[mode];
  if (!look) return null;
  return (
    <View style={styles.mode}>
      <Icon Image={look.icon} imageSize={scale(24)} />
      <ScaledText style={styles.modeLabel}>{look.label}</ScaledText>
    </View>
  );
}

const styles = StyleSheet.create({
  mode: { flexDirection: 'row', alignItems: 'center', gap: scale(8), marginTop: scale(10) },
  modeLabel: { ...typography.bodyBold, flexShrink: 1, textTransform: 'uppercase' },
  address: { ...typography.bodyDemi, marginTop: scale(16), marginBottom: scale(8) },
  tracking: {
    ...typography.body,
    color: palette.lightBlue,
    marginBottom: scale(4),
    textAlign: 'left',
    textDecorationLine: 'underline',
  },
});
