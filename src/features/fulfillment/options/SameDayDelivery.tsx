import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { PrivacyWrapper } from '@/ui/base/PrivacyWrapper';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { Touchable } from '@/ui/controls/Touchable';
import { PenIcon, SameDayDeliveryIcon, SameDayDeliveryUnavailableIcon } from '@/ui/icons/fulfillmentIcons';
import { LoadingIndicator } from '@/ui/screen/LoadingIndicator';
import type { FulfillmentOption } from '../common/FulfillmentOption';
import { hasSameDayDelivery } from '../common/sameDayDeliveryUtils';
import { FulfillmentButton, optionIconSize, type SelectionLook } from './FulfillmentButton';
import { SameDayDeliveryLocation } from './SameDayDeliveryLocation';
import { SameDayDeliveryWindow } from './SameDayDeliveryWindow';
import { useSameDayDeliveryAvailability } from './useSameDayDeliveryAvailability';
import { type SameDayItem, useSameDayEstimate } from './useSameDayEstimate';

type Props = SameDayItem & SelectionLook & { fulfillmentOption?: FulfillmentOption };

/** The tray's option for a cart line in same-day delivery: fee, order-by time and a way to change the ZIP code. */
export function SameDayDelivery({ fulfillmentOption, CheckmarkIcon, selectedStyle, ...item }: Props) {
  const { orderItem, quantity, sddZip, deliveryInfo } = item;
  const { loading, data, fulfillmentError, changeZipCode } = useSameDayEstimate(item);
  const deliveryOptions = fulfillmentOption?.deliveryOptions;
  const { isProductAvailable } = useSameDayDeliveryAvailability(data ?? deliveryOptions);
  const [wantsToEdit, setWantsToEdit] = useState(false);

  const isEligible = hasSameDayDelivery(deliveryInfo);
  const selected = fulfillmentOption?.mode === FulfillmentMode.SameDayDelivery;
  const isOffered = !loading && isEligible && !fulfillmentError;
  const isEditing = selected && wantsToEdit;

  const renderDelivery = () => {
    if (!isEligible)
      return <ScaledText style={styles.unavailable}>Same Day Home Delivery Unavailable</ScaledText>;
    if (selected && deliveryOptions && !fulfillmentError && !isProductAvailable(orderItem, quantity)) {
      return <ScaledText style={styles.notEnough}>Not enough quantity available</ScaledText>;
    }
    return (
      <SameDayDeliveryWindow
        deliveryCost={data?.totalShippingCost}
        fulfillmentError={fulfillmentError}
        windowExpireTime={data?.expires}
        storeTimeZone={data?.storeTimeZone}
      />
    );
  };

  return (
    <FulfillmentButton
      label="Same Day"
      icon={
        <Icon
          Image={isOffered ? SameDayDeliveryIcon : SameDayDeliveryUnavailableIcon}
          imageSize={optionIconSize}
        />
      }
      selected={selected}
      disabled={!loading && !isOffered}
      loading={loading}
      CheckmarkIcon={isOffered ? CheckmarkIcon : undefined}
      selectedStyle={selectedStyle}
      addressComponent={
        isOffered &&
        !isEditing &&
        !!sddZip && (
          <DeliveringTo zipCode={sddZip} onEdit={selected ? () => setWantsToEdit(true) : undefined} />
        )
      }
      deliveryComponent={!loading && !isEditing && renderDelivery()}
    >
      {loading && (
        <View style={styles.loading}>
          <LoadingIndicator visible />
        </View>
      )}
      {isEditing && !!sddZip && (
        <SameDayDeliveryLocation
          zipCode={sddZip}
          productId={orderItem.productId}
          quantity={quantity}
          setZipCode={changeZipCode}
          close={() => setWantsToEdit(false)}
        />
      )}
    </FulfillmentButton>
  );
}

const DeliveringTo = ({ zipCode, onEdit }: { zipCode: string; onEdit?: () => void }) => (
  <Touchable
    accessibilityRole={onEdit ? 'button' : 'text'}
    accessibilityHint={onEdit && 'Changes the ZIP code'}
    disabled={!onEdit}
    onPress={onEdit}
    style={styles.address}
  >
    <ScaledText style={typography.small}>{'Delivering to '}</ScaledText>
    <PrivacyWrapper privacy="mask">
      <ScaledText style={styles.zipCode}>{zipCode}</ScaledText>
    </PrivacyWrapper>
    {onEdit && <Icon Image={PenIcon} imageSize={scale(12)} />}
  </Touchable>
);

const styles = StyleSheet.create({
  address: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', paddingVertical: scale(4) },
  zipCode: { ...typography.smallBold, marginRight: scale(4), textDecorationLine: 'underline' },
  unavailable: { ...typography.small, color: palette.mediumVoid },
  notEnough: { ...typography.small, color: palette.orvaneRed },
  loading: { height: scale(48) },
});
