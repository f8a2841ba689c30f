import { StyleSheet } from 'react-native';
import { scale } from '@/ui/base/scale';
import { SkeletonAnimation } from '@/ui/screen/SkeletonAnimation';

const row = { height: scale(24), marginTop: scale(32) };

/** The progress line, the title and the first rows. */
export const VehicleWizardListSkeleton = () => (
  <SkeletonAnimation
    containerStyle={styles.content}
    layout={[
      { height: scale(4) },
      { width: scale(136), height: scale(22), marginTop: scale(48) },
      { ...row, width: scale(240) },
      { ...row, width: scale(160) },
      { ...row, width: scale(200) },
    ]}
  />
);

const styles = StyleSheet.create({ content: { marginTop: scale(56), marginHorizontal: scale(16) } });
