import type { OrderItemWithoutDeliveryInfo, ShipMode } from '@client/contract/commerce/cart';
import type { SameDayDeliveryFulfillment, StoreFulfillment } from '@client/contract/commerce/fulfillment';
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { memo, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getShippingAddress } from '@/core/store/checkout';
import { useStoreValueChange } from '@/core/store/useStoreValueChange';
import { PrivacyWrapper } from '@/ui/base/PrivacyWrapper';
import { ScaledText } from '@/ui/base/ScaledText';
import { typography } from '@/ui/base/typography';
import { BrindlexIcon, ORVIcon } from '@/ui/icons/brandMarks';
import { DeliveryTruckIcon, SameDayDeliveryIcon } from '@/ui/icons/fulfillmentIcons';
import { defaultFdoLabel, defaultShipToHomeLabel } from '../common/fulfillmentUtils';
import type { UpdateGate } from '../common/UpdateGate';
import type { GetProductDeliveryInfo } from '../common/useProductsDeliveryInfo';
import { DeliveryTray, DeliveryTrayState } from '../deliveryTray/DeliveryTray';
import { SectionHeading } from './SectionHeading';
import { useShippingMethods } from './useShippingMethods';

interface SectionProps {
  /** All with the same fulfillment mode. */
  orderItems: readonly OrderItemWithoutDeliveryInfo[];
  /** The store to offer for pickup. A pickup section ignores it. */
  suggestedStoreFulfillment?: StoreFulfillment;
  zipCodeForSameDayDelivery?: string;
  hasSddEligibleZip: boolean;
  getProductDeliveryInfo: GetProductDeliveryInfo;
  onUpdateInitiated: UpdateGate;
}

/** The header of a cart section: how and where its items arrive, and the tray that changes this. */
export const CartSectionHeader = memo(function CartSectionHeader({
  factoryDirectOrderFulfillmentTitle,
  ...section
}: SectionProps & { factoryDirectOrderFulfillmentTitle?: string }) {
  const fulfillment = section.orderItems[0]?.fulfillment;
  switch (fulfillment?.mode) {
    case FulfillmentMode.StorePickup:
      return <StorePickupSectionHeader {...section} fulfillment={fulfillment} />;
    case FulfillmentMode.HomeShipping:
      return (
        <StandardDeliverySectionHeader
          {...section}
          factoryDirectOrderTitle={factoryDirectOrderFulfillmentTitle}
        />
      );
    case FulfillmentMode.SameDayDelivery:
      return <SameDayHomeDeliverySectionHeader {...section} fulfillment={fulfillment} />;
    default:
      return null;
  }
});

function StorePickupSectionHeader({
  fulfillment,
  ...section
}: SectionProps & { fulfillment: StoreFulfillment }) {
  const { open, tray } = useSectionTray(section);
  const { branding, city, address } = fulfillment.options;
  return (
    <>
      <SectionHeading
        icon={branding === 'BX' ? BrindlexIcon : ORVIcon}
        title="Store Pickup & Curbside"
        onChange={open}
        subtitle={
          <View accessible style={styles.line}>
            <ScaledText style={typography.smallDemi}>Pickup Today</ScaledText>
            <ScaledText style={typography.small}>{' at '}</ScaledText>
            <ScaledText
              numberOfLines={1}
              enlargedLines={2}
              style={styles.address}
            >{`${city}, ${address}`}</ScaledText>
          </View>
        }
      />
      {/* Stays active behind its store tray. */}
      <DeliveryTray {...tray} isVisible={!!tray.deliveryTrayState} suggestedStoreFulfillment={undefined} />
    </>
  );
}

function StandardDeliverySectionHeader({
  factoryDirectOrderTitle,
  ...section
}: SectionProps & { factoryDirectOrderTitle?: string }) {
  const { open, tray } = useSectionTray(section);
  const { loadShippingMethods, ...shipping } = useShippingMethods();
  useStoreValueChange(getShippingAddress, loadShippingMethods);

  const { orderItems } = section;
  const pricedItems = useRef(orderItems);
  const openPriced = () => {
    const hasFailed = shipping.shipModes.length === 0 && !shipping.isLoadingShipModes;
    // Standard shipping is free from some amount on.
    if (hasFailed || pricedItems.current !== orderItems) loadShippingMethods();
    pricedItems.current = orderItems;
    open();
  };
  const canChange = orderItems.every(({ storePickable }) => storePickable);
  const title = orderItems[0]?.factoryDirectOrder
    ? factoryDirectOrderTitle || defaultFdoLabel
    : getTitle(shipping.selectedShipMode);
  return (
    <>
      <SectionHeading icon={DeliveryTruckIcon} title={title} onChange={canChange ? openPriced : undefined} />
      {canChange && <DeliveryTray {...tray} {...shipping} />}
    </>
  );
}

function SameDayHomeDeliverySectionHeader({
  fulfillment,
  ...section
}: SectionProps & { fulfillment: SameDayDeliveryFulfillment }) {
  const { open, tray } = useSectionTray(section);
  return (
    <>
      <SectionHeading
        icon={SameDayDeliveryIcon}
        title="Same Day Home Delivery"
        onChange={open}
        subtitle={
          <PrivacyWrapper privacy="mask">
            <ScaledText style={typography.smallDemi}>{`Delivering to ${fulfillment.options.zip}`}</ScaledText>
          </PrivacyWrapper>
        }
      />
      <DeliveryTray {...tray} />
    </>
  );
}

/** The state of a header's tray: `open` for its "Change" button, `tray` for the props that all trays share. */
function useSectionTray({ onUpdateInitiated, hasSddEligibleZip, ...section }: SectionProps) {
  const [deliveryTrayState, setDeliveryTrayState] = useState<DeliveryTrayState>();
  return {
    open: () => onUpdateInitiated(() => setDeliveryTrayState(DeliveryTrayState.ChangeDelivery)),
    tray: {
      ...section,
      isVisible: deliveryTrayState === DeliveryTrayState.ChangeDelivery,
      isInitialSdhdZipEligible: hasSddEligibleZip,
      deliveryTrayState,
      setDeliveryTrayState,
    },
  };
}

const shipModeTitles: Record<string, string> = {
  '40501': defaultShipToHomeLabel,
  '40502': 'Expedited Delivery',
  '40503': 'Urgent Delivery',
  '40506': defaultShipToHomeLabel,
};

const getTitle = (shipMode?: ShipMode) =>
  shipMode ? (shipModeTitles[shipMode.modeId] ?? `${shipMode.displayText} Delivery`) : defaultShipToHomeLabel;

const styles = StyleSheet.create({
  line: { flexDirection: 'row', flexWrap: 'wrap' },
  address: { ...typography.smallDemi, flexShrink: 1 },
});
