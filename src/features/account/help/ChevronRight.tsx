import { StyleSheet, View } from 'react-native';
import { scale } from '@/ui/base/scale';
import { Icon } from '@/ui/controls/Icon';
import { ChevronRightIcon } from '@/ui/icons/accountIcons';

export const ChevronRight = () => (
  <View style={styles.chevron}>
    <Icon Image={ChevronRightIcon} imageSize={scale(24)} />
  </View>
);

const styles = StyleSheet.create({ chevron: { marginRight: scale(8) } });
