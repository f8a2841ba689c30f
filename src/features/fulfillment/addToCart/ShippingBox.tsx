import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { getFreeShippingThreshold } from '@/core/store/cart';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { DeliveryTruckIcon } from '@/ui/icons/fulfillmentIcons';
import { constructFreeShippingLabel } from './constructFreeShippingLabel';
import { type BoxState, boxIconSize, FulfillmentBox } from './FulfillmentBox';
import type { FDOShippingPolicy } from './useFDOShippingPolicy';
import { useFreeShippingInfo } from './useFreeShippingInfo';

type Props = BoxState & { factoryDirectOrder: boolean; policy: FDOShippingPolicy };

/** The shipping box: the free-shipping threshold, or the terms of factory-direct shipping. */
export const ShippingBox = memo(function ShippingBox({ factoryDirectOrder, policy, ...state }: Props) {
  const threshold = useSelector(getFreeShippingThreshold);
  const { infoButton, infoModal } = useFreeShippingInfo();
  const { isFDOShippingPolicyEnabled, fdoFulfillmentSubtitle, fdoFulfillmentDescription } = policy;
  const isFactoryDirect = isFDOShippingPolicyEnabled && factoryDirectOrder;
  const title = isFactoryDirect ? 'Factory Direct' : 'Shipping';
  const tone = state.isInCart && styles.inactive;

  const charges = isFactoryDirect && !!fdoFulfillmentSubtitle && (
    <View style={styles.charges}>
      <ScaledText style={[styles.subtitle, tone]}>{fdoFulfillmentSubtitle}</ScaledText>
      {!state.isInCart && infoButton}
    </View>
  );
  const freeShipping = threshold && !factoryDirectOrder && (
    <ScaledText numberOfLines={1} enlargedLines={2} style={[styles.note, tone]}>
      {constructFreeShippingLabel(threshold)}
    </ScaledText>
  );

  return (
    <>
      <FulfillmentBox
        {...state}
        accessibilityLabel={title}
        wraps
        icon={
          <Icon
            Image={DeliveryTruckIcon}
            imageSize={boxIconSize}
            color={state.isInCart ? palette.lighterVoid : palette.orvaneVoid}
          />
        }
        title={<ScaledText style={[styles.title, tone]}>{`${title} `}</ScaledText>}
        besideTitle={charges || freeShipping}
      >
        {isFactoryDirect && !!fdoFulfillmentDescription && (
          <ScaledText style={[styles.note, tone]}>{fdoFulfillmentDescription}</ScaledText>
        )}
      </FulfillmentBox>
      {infoModal}
    </>
  );
});

const styles = StyleSheet.create({
  title: { ...typography.captionBold, textTransform: 'uppercase' },
  charges: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: scale(6) },
  subtitle: { ...typography.captionDemi, flexShrink: 1 },
  note: { ...typography.caption, flexShrink: 1 },
  inactive: { color: palette.mediumVoid },
});
