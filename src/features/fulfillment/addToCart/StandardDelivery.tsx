/*
 * Turns the factory-direct flags, the cart's free-shipping threshold and the item's own
 * factory-direct mark into one shipping button. A single decision sets label, charges and warning
 * together, and these texts feed both the visible lines and the accessibility label. Nothing is
 * rendered until the flags are known. A press reports home shipping to the parent, whose
 * `fulfillmentOption` then marks the button as selected.
 */
import { FulfillmentMode } from '@client/contract/commerce/fulfillmentEnums';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { getFreeShippingThreshold } from '@/core/store/cart';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { DeliveryTruckIcon } from '@/ui/icons/fulfillmentIcons';
import type { FulfillmentOption } from '../common/FulfillmentOption';
import { FulfillmentButton, optionIconSize, type SelectionLook } from '../options/FulfillmentButton';
import { constructFreeShippingLabel } from './constructFreeShippingLabel';
import { fdoProcessingTimeWarning, useFDOShippingPolicy } from './useFDOShippingPolicy';
import { useFreeShippingInfo } from './useFreeShippingInfo';

interface Props extends SelectionLook {
  /**
   * Nothing else of the item is read, so a product and a cart line both fit.
   */
  item: { factoryDirectOrder: boolean };
  fulfillmentOption?: FulfillmentOption;
  onFulfillmentOptionChange: (option: FulfillmentOption) => void;
  trackFulfillmentMethod?: () => void;
}

/**
 * Drops undefined and empty texts, so that no stray commas are read out: ("Shipping", undefined,
 * undefined) gives "Shipping".
 */
const constructAccessibilityLabel = (...texts: (string | undefined)[]) => texts.filter(Boolean).join(', ');

/** The tray's shipping option: plain shipping with the free-shipping threshold, or factory-direct shipping. */
export function StandardDelivery({
  item: { factoryDirectOrder },
  fulfillmentOption,
  onFulfillmentOptionChange,
  trackFulfillmentMethod,
  ...look
}: Props) {
  const threshold = useSelector(getFreeShippingThreshold);
  const policy = useFDOShippingPolicy();
  const { infoButton, infoModal } = useFreeShippingInfo();

  // Needs both the flag and the item's mark. With the flag off, a factory-direct item is presented
  // as plain shipping.
  const isFactoryDirect = policy.isFDOShippingPolicyEnabled && factoryDirectOrder;
  // A factory-direct item under a switched-off policy gets "Shipping", the threshold text if there
  // is a threshold, and the processing-time warning. An ordinary item gets the same without the
  // warning.
  const { label, charges, warning } = isFactoryDirect
    ? {
        label: policy.fdoFulfillmentTitle,
        charges: policy.fdoFulfillmentSubtitle,
        warning: policy.fdoFulfillmentDescription,
      }
    : {
        label: 'Shipping',
        charges: threshold && constructFreeShippingLabel(threshold),
        warning: factoryDirectOrder ? fdoProcessingTimeWarning : undefined,
      };
  // An undefined flag means "not known yet", unlike false; waiting avoids showing one wording and
  // then swapping it. An empty title from the flags hides the option too. The return has to stay
  // below the hooks, which must run on every render.
  if (policy.isFDOShippingPolicyEnabled === undefined || !label) return null;

  return (
    <>
      <FulfillmentButton
        {...look}
        label={label}
        accessibilityLabel={
          isFactoryDirect || threshold ? constructAccessibilityLabel(label, charges, warning) : label
        }
        icon={<Icon Image={DeliveryTruckIcon} imageSize={optionIconSize} />}
        selected={fulfillmentOption?.mode === FulfillmentMode.HomeShipping}
        onPress={() => {
          // Tracking is optional and comes before the choice is reported.
          trackFulfillmentMethod?.();
          onFulfillmentOptionChange({ mode: FulfillmentMode.HomeShipping });
        }}
        inlineDeliveryInfo={!factoryDirectOrder}
        deliveryComponent={
          <>
            {!!charges && (
              <View style={styles.charges}>
                <ScaledText style={styles.chargesText}>{charges}</ScaledText>
                {isFactoryDirect && infoButton}
              </View>
            )}
            {!!warning && <ScaledText style={styles.warning}>{warning}</ScaledText>}
          </>
        }
      />
      {infoModal}
    </>
  );
}

/**
 * `flexShrink` lets a long charges text wrap instead of pushing the info button out of the row.
 */
const styles = StyleSheet.create({
  charges: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: scale(6) },
  chargesText: { ...typography.caption, flexShrink: 1 },
  warning: { ...typography.caption, marginTop: scale(4), color: palette.mediumVoid },
});
