import { StyleSheet } from 'react-native';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';

export const OilBundleStepTitle = ({ title }: { title: string }) => (
  <ScaledText accessibilityRole="header" style={styles.title}>
    {title}
  </ScaledText>
);

const styles = StyleSheet.create({
  title: { ...typography.headline, marginHorizontal: scale(16), marginBottom: scale(8) },
});
