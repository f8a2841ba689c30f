import type { DeliveryEstimate, DeliveryInfoRequestItem } from '@client/contract/catalog/sameDayDelivery';
import type { PartialOrderItem } from '@client/contract/commerce/cart';
import { useRef, useState } from 'react';
import { View } from 'react-native';
import { switchMap } from 'rxjs';
import { APIClient } from '@/core/api/APIClient';
import { CartService } from '@/core/thunks/CartService';
import { PrivacyWrapper } from '@/ui/base/PrivacyWrapper';
import { Divider } from '@/ui/display/Divider';
import { useReveal } from '@/ui/screen/useReveal';
import { toFulfillmentUpdates } from '../common/cartItemUtils';
import { DeliveryService } from '../common/DeliveryService';
import { formatCutOffTime } from '../common/fulfillmentUtils';
import {
  constructSddFulfillment,
  determineSdhdError,
  getOrderItemSddAvailability,
  getSdhdErrorText,
} from '../common/sameDayDeliveryUtils';
import { CartChangeZipCode } from './CartChangeZipCode';
import { getDeliveryCostText } from './deliveryTexts';
import { ChoiceText, EditButton, MethodChoice } from './MethodChoice';

/** What is known about the same-day delivery of a cart section. */
export interface SameDayOffer {
  deliveryItems: DeliveryInfoRequestItem[];
  deliveryZip?: string;
  deliveryEstimate?: DeliveryEstimate;
  isSdhdZipEligible: boolean;
  /** Every item is offered for same-day delivery. */
  isSdhdAvailable: boolean;
  /** Today's cut-off has passed for some item. */
  sdhdNoLongerAvailable: boolean;
  deliveryCutOffTime?: string;
  deliveryStoreTimeZone?: string;
}

interface Props extends SameDayOffer {
  orderItems: readonly PartialOrderItem[];
  selected: boolean;
  isLoading: boolean;
  onPress: () => void;
  /** Called once the items have been moved to the new ZIP code. */
  onZipCodeUpdate: () => void;
}

/** The same-day choice of a cart section: its fee or its obstacle, and a way to try another ZIP code. */
export function SameDayDeliveryOption({
  orderItems,
  selected,
  isLoading,
  onPress,
  onZipCodeUpdate,
  ...offer
}: Props) {
  const { deliveryZip, deliveryItems } = offer;
  const [isChangingZipCode, setIsChangingZipCode] = useState(false);
  const zipForm = useRef<View>(null);
  const revealZipForm = useReveal(zipForm, isChangingZipCode);
  const { isBlocked, canEditZipCode, status } = describeOffer(offer, orderItems);

  const updateDelivery = (zipCode: string) =>
    DeliveryService.estimate({ zipCode, items: deliveryItems }).pipe(
      switchMap((estimate) =>
        CartService.changeLines(
          APIClient.cart.updateItems(toFulfillmentUpdates(orderItems, constructSddFulfillment(estimate))),
        ),
      ),
    );

  return (
    <>
      <MethodChoice
        label="Same Day Home Delivery"
        selected={selected}
        disabled={isBlocked || isLoading}
        isUnavailable={isBlocked}
        isLoading={isLoading}
        onPress={onPress}
      >
        <ChoiceText isError={isBlocked} text={status} />
        {!!deliveryZip && canEditZipCode && (
          <PrivacyWrapper privacy="mask">
            <EditButton
              text={deliveryZip}
              hint="Changes the ZIP code"
              isError={isBlocked}
              onPress={() => setIsChangingZipCode(true)}
            />
          </PrivacyWrapper>
        )}
      </MethodChoice>
      {isChangingZipCode && (
        <View ref={zipForm} onLayout={revealZipForm}>
          <CartChangeZipCode
            zipCode={deliveryZip}
            deliveryItems={deliveryItems}
            updateDelivery={updateDelivery}
            onUpdate={onZipCodeUpdate}
            onCancel={() => setIsChangingZipCode(false)}
          />
        </View>
      )}
      <Divider />
    </>
  );
}

function describeOffer(offer: SameDayOffer, orderItems: readonly PartialOrderItem[]) {
  const { deliveryZip, deliveryEstimate: estimate } = offer;
  const isShort = orderItems.some((item) => !getOrderItemSddAvailability(item, estimate).available);
  const { sdhdError, canEditZipCode } = determineSdhdError({
    isZipEligible: offer.isSdhdZipEligible,
    isUnavailable: !offer.isSdhdAvailable,
    isNoLongerAvailableToday: offer.sdhdNoLongerAvailable,
    isNotEnoughQuantity: isShort,
    zipCode: deliveryZip,
    estimate,
  });
  if (!sdhdError) {
    return {
      isBlocked: false,
      canEditZipCode,
      status: getDeliveryCostText(estimate?.totalShippingCost ?? 0),
    };
  }
  const cutOff = formatCutOffTime(
    estimate?.deliveryWindows?.[0]?.expires ?? offer.deliveryCutOffTime,
    estimate?.storeTimeZone ?? offer.deliveryStoreTimeZone,
  );
  return { isBlocked: true, canEditZipCode, status: getSdhdErrorText(sdhdError, deliveryZip, cutOff) };
}
