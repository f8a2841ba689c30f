import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { TextButton } from '@/ui/controls/TextButton';
import type { IconImage } from '@/ui/icons/drawIcon';

interface Props {
  label: string;
  accessibilityLabel?: string;
  Icon?: IconImage;
  isSelected?: boolean;
  disabled?: boolean;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/** A tile that shares its row equally with its neighbours. */
export function ScrollableGridButton({
  label,
  accessibilityLabel = label,
  Icon: Image,
  isSelected = false,
  disabled = false,
  onPress,
  style,
}: Props) {
  return (
    <TextButton
      accessibilityLabel={accessibilityLabel}
      aria-selected={isSelected}
      disabled={disabled}
      onPress={onPress}
      style={[styles.tile, isSelected && styles.selected, style]}
    >
      {Image && <Icon Image={Image} imageSize={scale(40)} />}
      <ScaledText style={styles.label}>{label}</ScaledText>
    </TextButton>
  );
}

const styles = StyleSheet.create({
  tile: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: scale(8),
    minHeight: scale(52),
    padding: scale(8),
    borderWidth: scale(2),
    borderColor: palette.lightGray,
    borderRadius: scale(8),
    backgroundColor: palette.lightGray,
  },
  selected: { borderColor: palette.orvaneYellow },
  label: { ...typography.bodyDemi, textAlign: 'center' },
});
