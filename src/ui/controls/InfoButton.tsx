import { StyleSheet } from 'react-native';
import { generateHitSlop, scale } from '../base/scale';
import { InfoIcon } from '../icons/commonIcons';
import { Icon } from './Icon';
import { IconButton } from './IconButton';

const infoIconSize = scale(14);
const infoIconHitSlop = generateHitSlop(scale(10));

interface Props {
  onPress?: () => void;
  accessibilityLabel?: string;
  accessibilityHint?: string;
  /** The icon's size in design points; the button keeps its own size. */
  size?: number;
}

/** A button that explains the field next to it. */
export function InfoButton({ size, ...rest }: Props) {
  return (
    <IconButton
      {...rest}
      hitSlop={infoIconHitSlop}
      style={styles.button}
      Icon={<Icon Image={InfoIcon} imageSize={size ? scale(size) : infoIconSize} />}
    />
  );
}

const styles = StyleSheet.create({ button: { width: infoIconSize, height: infoIconSize } });
