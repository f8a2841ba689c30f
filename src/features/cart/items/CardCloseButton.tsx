import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { generateHitSlop, scale } from '@/ui/base/scale';
import { Icon } from '@/ui/controls/Icon';
import { IconButton } from '@/ui/controls/IconButton';
import { CloseIcon } from '@/ui/icons/commonIcons';

interface Props {
  accessibilityLabel: string;
  accessibilityHint?: string;
  onPress: () => void;
  /** How far the touch area reaches beyond the cross, in design points. */
  reach: number;
  style?: StyleProp<ViewStyle>;
}

/** The small cross in the top corner of a card or message. */
export const CardCloseButton = ({ reach, style, ...button }: Props) => (
  <IconButton
    {...button}
    hitSlop={generateHitSlop(scale(reach))}
    Icon={<Icon Image={CloseIcon} imageSize={scale(12)} />}
    style={[styles.button, style]}
  />
);

const styles = StyleSheet.create({ button: { alignSelf: 'flex-start', padding: scale(2) } });
