import { StyleSheet, View } from 'react-native';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { InfoCircleFilledIcon } from '@/ui/icons/productCardIcons';

const infoIconSize = scale(10);

export function ProductFulfillmentUnavailable() {
  return (
    <View style={styles.notice}>
      <InfoCircleFilledIcon width={infoIconSize} height={infoIconSize} />
      <ScaledText style={styles.text}>Item is not currently available for purchase online.</ScaledText>
    </View>
  );
}

const styles = StyleSheet.create({
  notice: { flexDirection: 'row', alignItems: 'center', gap: scale(6), marginTop: scale(4) },
  text: { ...typography.captionDemi, flex: 1 },
});
