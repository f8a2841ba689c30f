import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { FulfillmentError } from '@/features/fulfillment/common/FulfillmentError';
import { getQuantityErrorText } from '@/features/fulfillment/common/fulfillmentUtils';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { outlinedBox, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { Touchable } from '@/ui/controls/Touchable';
import type { IconImage } from '@/ui/icons/drawIcon';
import { PenIcon } from '@/ui/icons/fulfillmentIcons';

interface Props {
  hasAvailabilityError?: boolean;
  /** Greys the box, whatever the availability. */
  fulfillmentError?: FulfillmentError;
  icon: IconImage;
  label: string;
  address?: ReactNode;
  details?: ReactNode;
}

/** The box on a cart line that says why it can't be fulfilled as chosen. */
export function BaseFulfillmentError({
  hasAvailabilityError = false,
  fulfillmentError,
  icon,
  label,
  address,
  details,
}: Props) {
  return (
    <View
      testID="Fulfillment Error"
      style={[styles.box, hasAvailabilityError && styles.redBox, fulfillmentError && styles.greyBox]}
    >
      <Icon Image={icon} />
      <View style={styles.column}>
        <ScaledText style={[styles.label, fulfillmentError && styles.greyLabel]}>{label}</ScaledText>
        {address}
        {details}
      </View>
    </View>
  );
}

export const getAvailabilityLabel = (isMissingFromUnbxd: boolean, quantity: number | undefined) =>
  isMissingFromUnbxd ? 'Item unavailable' : getQuantityErrorText(quantity);

type AddressProps = { prefix?: string; address: string; onEditPress: () => void };

/** The place that can't supply the line; a press lets the shopper choose another. */
export const InvalidAddress = ({ prefix, address, onEditPress }: AddressProps) => (
  <Touchable onPress={onEditPress} style={styles.addressRow}>
    <ScaledText style={styles.addressText}>
      {prefix}
      <ScaledText style={styles.address}>{address}</ScaledText>
    </ScaledText>
    <Icon Image={PenIcon} imageSize={scale(14)} color={palette.orvaneRed} />
  </Touchable>
);

const styles = StyleSheet.create({
  box: {
    ...outlinedBox,
    flexDirection: 'row',
    gap: scale(12),
    marginTop: scale(12),
    padding: scale(12),
  },
  redBox: { borderColor: palette.orvaneRed },
  greyBox: { borderColor: palette.mildGray, backgroundColor: palette.lightGray },
  column: { flex: 1, justifyContent: 'center' },
  label: { ...typography.captionBold, textTransform: 'uppercase' },
  greyLabel: { color: palette.mediumVoid },
  addressRow: { flexDirection: 'row', alignItems: 'center', gap: scale(8), paddingVertical: scale(4) },
  addressText: { ...typography.small, flexShrink: 1 },
  address: { fontWeight: FontWeight.Bold, color: palette.orvaneRed, textDecorationLine: 'underline' },
});
