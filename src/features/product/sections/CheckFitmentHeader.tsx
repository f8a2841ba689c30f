import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { cardShadow, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { InfoCircleFilledIcon } from '@/ui/icons/productCardIcons';
import { BaseCheckFitment, type MissingAttributes } from '../fitment/BaseCheckFitment';

const gaEvent = { action: 'fitment information sticky', label: 'check fitment' };
const iconSize = scale(20);
const iconGap = scale(8);

/** The card above a product, or a list of them, that asks for the vehicle's attributes that fitment depends on. */
export const CheckFitmentHeader = memo(function CheckFitmentHeader(prompt: MissingAttributes) {
  return (
    <BaseCheckFitment {...prompt} gaEvent={gaEvent} containerStyle={styles.card}>
      <View style={styles.row}>
        <InfoCircleFilledIcon width={iconSize} height={iconSize} />
        <ScaledText style={styles.title}>More Fitment Information Needed</ScaledText>
      </View>
      <ScaledText style={styles.text}>
        {'In order to provide the best fitment details for the products below, please\u00a0'}
        <ScaledText style={styles.link}>Check Fitment.</ScaledText>
      </ScaledText>
    </BaseCheckFitment>
  );
});

const styles = StyleSheet.create({
  card: {
    ...cardShadow,
    gap: scale(4),
    marginHorizontal: scale(16),
    marginTop: scale(16),
    marginBottom: scale(8),
    padding: scale(12),
    borderRadius: scale(4),
    backgroundColor: palette.pure,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: iconGap },
  title: { ...typography.bodyDemi, flex: 1 },
  text: { ...typography.small, marginLeft: iconSize + iconGap, fontWeight: FontWeight.Book },
  link: { fontWeight: FontWeight.Bold, color: palette.blue },
});
