/*
 * Shows a full-screen text about free shipping whose header and body can be set by feature flags.
 * The threshold from the cart state goes into the default body, then both flags are read together
 * and the pair fills the modal. Until the pair arrives, the modal has no content and its
 * accessibility label falls back to the default header.
 */
import { ScrollView, StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { forkJoin, switchMap } from 'rxjs';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { LaunchDarklyService } from '@/core/flags/LaunchDarklyService';
import { getFreeShippingThreshold } from '@/core/store/cart';
import { useValueObservable } from '@/core/streams/useValueObservable';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { FullScreenModal } from '@/ui/modals/FullScreenModal';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { defaultFdoLabel } from '../common/fulfillmentUtils';

const DEFAULT_THRESHOLD = 35;
const defaultHeader = 'Free Shipping Details';

const getDefaultBody = (amount: number) =>
  `Free shipping applies to the standard shipping option for most items with a combined value of over $${amount}. Factory direct items are excepted from that free shipping calculation and have their own shipping charge. When adding to the cart, factory direct items are identified as "${defaultFdoLabel}". Because factory direct items ship from the manufacturer, processing and shipping times may take longer.`;

/**
 * `forkJoin` emits once, after both flag streams have completed, so the header and the body appear
 * together. A stream that stayed open would keep the modal empty.
 */
const readTexts = (amount: number) =>
  forkJoin({
    header: LaunchDarklyService.retrieveFlag$(
      LaunchDarklyFlags.ConfigureFreeShippingDetailsHeader,
      defaultHeader,
    ),
    body: LaunchDarklyService.retrieveFlag$(
      LaunchDarklyFlags.ConfigureFreeShippingDetailsBody,
      getDefaultBody(amount),
    ),
  });

interface Props {
  isVisible: boolean;
  onBackButtonPress: () => void;
}

/** Explains what ships for free, and why factory-direct items don't. */
export function FreeShippingInfoModal({ isVisible, onBackButtonPress }: Props) {
  // `??` replaces only a missing amount: a threshold of 0 stays 0, while no threshold gives 35 and
  // a default body that says "over $35".
  const amount = useSelector(getFreeShippingThreshold)?.amount ?? DEFAULT_THRESHOLD;
  // When the amount changes, `switchMap` drops the reading for the old one, so a late answer can't
  // bring back a text with the old threshold.
  const texts = useValueObservable((amount$) => amount$.pipe(switchMap(readTexts)), [amount], undefined);
  return (
    <FullScreenModal
      isVisible={isVisible}
      accessibilityLabel={texts?.header ?? defaultHeader}
      onBackButtonPress={onBackButtonPress}
    >
      {texts && (
        <>
          <CustomHeader title={texts.header} centerTitle onBackButtonPress={onBackButtonPress} />
          <ScrollView>
            <ScaledText style={styles.body}>{texts.body}</ScaledText>
          </ScrollView>
        </>
      )}
    </FullScreenModal>
  );
}

const styles = StyleSheet.create({ body: { ...typography.body, margin: scale(16) } });
