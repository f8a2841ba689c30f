import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Icon } from '@/ui/controls/Icon';
import { RemoteImage } from '@/ui/display/RemoteImage';
import type { IconImage } from '@/ui/icons/drawIcon';
import { ExactFitFilterIcon, PickupFilterIcon, ShippingFilterIcon } from '@/ui/icons/filterIcons';
import { DarkCarCrossed, DarkCarIcon, MotorcycleIcon } from '@/ui/icons/vehicleIcons';

const iconsByName = new Map<string, IconImage>([
  ['Exact Fit', ExactFitFilterIcon],
  ['Free In-Store Pickup', PickupFilterIcon],
  ['Ship to Home', ShippingFilterIcon],
  ['no-vehicle', DarkCarCrossed],
  ['car', DarkCarIcon],
  ['motorcycle', MotorcycleIcon],
]);

interface Props {
  /** An icon, or the name of one. Any facet value will do as a name: most have no icon. */
  icon?: string | IconImage;
  /** Shown instead of the icon. */
  imageUrl?: string;
  iconSize?: number;
  style?: StyleProp<TextStyle>;
  numberOfLines?: number;
  disabled?: boolean;
  children: string;
}

/** The name of a filter, after its picture if it has one. */
export function RefinementLabel({
  icon,
  imageUrl,
  iconSize = scale(16),
  style,
  disabled = false,
  ...text
}: Props) {
  const Image = typeof icon === 'string' ? iconsByName.get(icon) : icon;
  return (
    <View style={styles.row}>
      {imageUrl ? (
        <RemoteImage uri={imageUrl} style={styles.image} />
      ) : (
        Image && <Icon Image={Image} imageSize={iconSize} />
      )}
      <ScaledText {...text} style={[styles.text, style, disabled && styles.disabled]} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: scale(8) },
  image: { width: scale(24), height: scale(24) },
  text: { ...typography.body, flexShrink: 1 },
  disabled: { color: palette.lightVoid },
});
