import { StyleSheet } from 'react-native';
import { scale } from '@/ui/base/scale';
import { Divider } from '@/ui/display/Divider';
import { ownSize } from './ownSize';

export const SpacedDivider = () => <Divider style={styles.divider} />;

const styles = StyleSheet.create({
  divider: { ...ownSize, marginVertical: scale(16) },
});
