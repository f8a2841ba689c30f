import { StyleSheet, View } from 'react-native';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { ProgressBar } from '@/ui/display/ProgressBar';

export function BatteryRecommenderProgressBar({
  steps,
  currentStep,
}: {
  steps: number;
  currentStep: number;
}) {
  return (
    <View style={styles.block}>
      <ScaledText style={styles.text}>{`Step ${currentStep} of ${steps}`}</ScaledText>
      <View style={styles.bar}>
        <ProgressBar steps={steps} completedSteps={currentStep} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: scale(8), marginTop: scale(16), marginHorizontal: scale(16) },
  text: { ...typography.smallDemi, textAlign: 'center' },
  // The bar fills the free space of a row.
  bar: { flexDirection: 'row' },
});
