import { StyleSheet, View } from 'react-native';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';

export const FilterByVehicleInfo = () => (
  <View style={styles.texts}>
    <ScaledText style={styles.text}>
      This setting is saved for 24 hours and resets for an optimal shopping experience.
    </ScaledText>
    <ScaledText style={styles.text}>
      Searching without a vehicle allows you to see all products without fitment notes. While searching
      without a vehicle, you will not see exact fit messaging.
    </ScaledText>
  </View>
);

const styles = StyleSheet.create({
  texts: { gap: scale(16), padding: scale(8), paddingBottom: scale(16) },
  text: { ...typography.body, textAlign: 'center' },
});
