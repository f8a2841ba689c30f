import { StyleSheet } from 'react-native';
import { scale } from '@/ui/base/scale';
import { CardLayout } from '@/ui/controls/CardLayout';
import { SkeletonAnimation } from '@/ui/screen/SkeletonAnimation';

const bones = [
  { width: scale(72), height: scale(16), alignSelf: 'flex-end' },
  { width: scale(28), height: scale(28) },
  { width: scale(220), height: scale(24) },
  { width: scale(160), height: scale(16) },
] as const;

export const VehicleGarageSkeleton = () => (
  <CardLayout>
    <SkeletonAnimation layout={bones} containerStyle={styles.card} />
  </CardLayout>
);

const styles = StyleSheet.create({ card: { gap: scale(12), padding: scale(16) } });
