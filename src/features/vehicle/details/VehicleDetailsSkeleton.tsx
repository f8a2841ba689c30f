import { StyleSheet } from 'react-native';
import { scale } from '@/ui/base/scale';
import { SkeletonAnimation } from '@/ui/screen/SkeletonAnimation';

const row = { alignSelf: 'stretch', height: scale(32) } as const;

export const VehicleDetailsSkeleton = () => (
  <SkeletonAnimation
    layout={[
      { width: scale(64), height: scale(64), borderRadius: scale(32) },
      { width: scale(220), height: scale(28) },
      { width: scale(160), height: scale(20), marginBottom: scale(12) },
      row,
      row,
      row,
      row,
      row,
    ]}
    containerStyle={styles.content}
  />
);

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: scale(16), padding: scale(16), paddingTop: scale(24) },
});
