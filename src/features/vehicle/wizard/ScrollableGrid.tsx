import type { ReactNode } from 'react';
import { ScrollView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { scale } from '@/ui/base/scale';
import type { IconImage } from '@/ui/icons/drawIcon';
import { ScrollableGridButton } from './ScrollableGridButton';

interface Props {
  /** Scrolls with the tiles. */
  header?: ReactNode;
  items: readonly string[];
  selectedItem?: string;
  onSelect: (item: string) => void;
  columns?: number;
  accessibilityLabel: string;
  getIcon?: (item: string) => IconImage;
  touchableStyle?: StyleProp<ViewStyle>;
  disabled?: boolean;
}

/** A grid of tiles with a single selection. */
export function ScrollableGrid({
  header,
  items,
  selectedItem,
  onSelect,
  columns = 2,
  accessibilityLabel,
  getIcon,
  touchableStyle,
  disabled,
}: Props) {
  const rows = Array.from({ length: Math.ceil(items.length / columns) }, (_, row) =>
    items.slice(row * columns, (row + 1) * columns),
  );
  return (
    <ScrollView accessibilityLabel={accessibilityLabel} contentContainerStyle={styles.content}>
      {header}
      {rows.map((row) => (
        <View key={row[0]} style={styles.row}>
          {row.map((item) => (
            <ScrollableGridButton
              key={item}
              label={item}
              Icon={getIcon?.(item)}
              isSelected={item === selectedItem}
              disabled={disabled}
              onPress={() => onSelect(item)}
              style={touchableStyle}
            />
          ))}
        </View>
      ))}
    </ScrollView>
  );
}

const gap = scale(14);

const styles = StyleSheet.create({
  content: { gap, paddingHorizontal: scale(16), paddingBottom: scale(24) },
  row: { flexDirection: 'row', gap },
});
