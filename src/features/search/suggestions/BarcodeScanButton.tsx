import { StyleSheet } from 'react-native';
import { scale } from '@/ui/base/scale';
import { Icon } from '@/ui/controls/Icon';
import { IconButton } from '@/ui/controls/IconButton';
import { ScanIcon } from '@/ui/icons/scanIcons';

/** The scan button at the right end of a search field. */
export const BarcodeScanButton = ({ onPress }: { onPress?: () => void }) => (
  <IconButton
    accessibilityLabel="Scan a Product Barcode"
    onPress={onPress}
    Icon={<Icon Image={ScanIcon} imageSize={scale(20)} />}
    style={styles.button}
  />
);

const styles = StyleSheet.create({ button: { alignSelf: 'stretch', paddingHorizontal: scale(12) } });
