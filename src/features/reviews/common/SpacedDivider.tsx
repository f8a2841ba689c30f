import { StyleSheet } from 'react-native';
import { scale } from '@/ui/base/scale';
import { Divider } from '@/ui/display/Divider';

export const SpacedDivider = () => <Divider style={styles.divider} />;

const styles = StyleSheet.create({
  divider: { marginVertical: scale(16) },
});
