import { StyleSheet, View } from 'react-native';
import { scale } from '@/ui/base/scale';
import { SkeletonAnimation } from '@/ui/screen/SkeletonAnimation';

const title = { width: scale(180), height: scale(28), marginTop: scale(8), marginBottom: scale(14) };
const tile = { width: scale(164), height: scale(92) };

/** Two titles, each with a row of tiles. */
export const VehicleWizardTypeSkeleton = () => (
  <View style={styles.content}>
    {['search', 'types'].map((section) => (
      <View key={section} style={styles.section}>
        <SkeletonAnimation layout={[title]} />
        <SkeletonAnimation layout={[tile, tile]} containerStyle={styles.row} />
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  content: { paddingHorizontal: scale(16) },
  section: { marginBottom: scale(32) },
  row: { flexDirection: 'row', justifyContent: 'space-between' },
});
