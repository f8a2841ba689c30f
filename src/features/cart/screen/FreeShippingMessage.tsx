import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { LaunchDarklyFlags } from '@/core/flags/LaunchDarklyFlags';
import { LaunchDarklyService } from '@/core/flags/LaunchDarklyService';
import { getFreeShippingThreshold } from '@/core/store/cart';
import { useValueObservable } from '@/core/streams/useValueObservable';
import { useFreeShippingInfo } from '@/features/fulfillment/addToCart/useFreeShippingInfo';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { InfoBoxFrame, InfoBoxType } from './InfoBox';

const readDetails = () =>
  LaunchDarklyService.retrieveFlag$<string>(
    LaunchDarklyFlags.ConfigureFreeShippingCartDetails,
    'Excludes Factory Direct Shipping products.',
  );

/** How much is missing for free shipping, once something in the cart counts towards it. */
export function FreeShippingMessage({
  amountToQualifyForFreeShipping: missing,
}: {
  amountToQualifyForFreeShipping?: number;
}) {
  const threshold = useSelector(getFreeShippingThreshold);
  const details = useValueObservable(readDetails, [], '');
  const { infoButton, infoModal } = useFreeShippingInfo();
  const [isClosed, setIsClosed] = useState(false);
  if (isClosed || !threshold || !missing || missing >= threshold.amount) return null;

  return (
    <InfoBoxFrame type={InfoBoxType.Info} onClose={() => setIsClosed(true)} closeReach={12}>
      <View accessible accessibilityRole="alert">
        <ScaledText
          style={typography.smallDemi}
        >{`Free shipping on $${threshold.amount.toFixed(2)} or more`}</ScaledText>
        <ScaledText style={typography.small}>
          <ScaledText style={styles.amount}>{`Spend $${missing.toFixed(2)} `}</ScaledText>
          more on eligible items to qualify.
        </ScaledText>
      </View>
      {!!details && (
        <View style={styles.detailsRow}>
          <ScaledText style={styles.details}>{details}</ScaledText>
          {infoButton}
          {infoModal}
        </View>
      )}
    </InfoBoxFrame>
  );
}

const styles = StyleSheet.create({
  amount: { fontWeight: FontWeight.Demi, color: palette.mediumVoid },
  detailsRow: { flexDirection: 'row', alignItems: 'center', gap: scale(6), marginTop: scale(4) },
  details: { ...typography.caption, flexShrink: 1, color: palette.mediumVoid },
});
