import { StyleSheet, View } from 'react-native';
import { scale } from '@/ui/base/scale';
import { SkeletonAnimation } from '@/ui/screen/SkeletonAnimation';

const button = { width: scale(166), height: scale(52) };

/** The progress line, the title and the first rows of years. */
export const VehicleWizardYearSkeleton = () => (
  <View style={styles.content}>
    <SkeletonAnimation
      layout={[
        { width: scale(320), height: scale(4) },
        { width: scale(136), height: scale(22), marginTop: scale(48) },
      ]}
    />
    {[1, 2, 3].map((row) => (
      <SkeletonAnimation key={row} layout={[button, button]} containerStyle={styles.row} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  content: { marginTop: scale(56), marginHorizontal: scale(16) },
  row: { flexDirection: 'row', justifyContent: 'space-between', marginTop: scale(14) },
});
