import { type AccessibilityRole, StyleSheet } from 'react-native';
import { palette } from '@/ui/base/palette';
import { scale, shadow } from '@/ui/base/scale';
import { Icon } from '@/ui/controls/Icon';
import { Touchable } from '@/ui/controls/Touchable';
import type { IconImage } from '@/ui/icons/drawIcon';

interface Props {
  icon: IconImage;
  onPress: () => void;
  accessibilityLabel: string;
  accessibilityRole?: AccessibilityRole;
}

/** A round button over the bottom right corner of a screen. */
export function FloatingActionButton({ icon, ...touchable }: Props) {
  return (
    <Touchable {...touchable} style={styles.button}>
      <Icon Image={icon} imageSize={scale(24)} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    right: scale(16),
    bottom: scale(16),
    alignItems: 'center',
    justifyContent: 'center',
    width: scale(48),
    height: scale(48),
    borderRadius: scale(24),
    backgroundColor: palette.orvaneYellow,
    ...shadow,
  },
});
