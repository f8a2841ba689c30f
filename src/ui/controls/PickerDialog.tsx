import { useRef } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { cardShadow, dialogWidth, scale } from '../base/scale';
import { typography } from '../base/typography';
import { choicesRole } from './choicesRole';
import type { PickerItem } from './Picker';
import { PickerModal } from './PickerModal';
import { Touchable } from './Touchable';

export type PickerChoicesProps<Value> = {
  isOpen: boolean;
  items: readonly PickerItem<Value>[];
  /** Undefined while nothing is chosen: the placeholder is not a choice. */
  highlighted?: Value;
  onHighlight: (value: Value) => void;
  onClose: () => void;
  /** The dialog's name for screen readers. */
  name?: string;
  /** The list's name for screen readers, including the current choice. */
  accessibilityLabel: string;
};

/** A picker's choices on Android: a list where a single press selects. */
export function PickerDialog<Value>({
  isOpen,
  items,
  highlighted,
  onHighlight,
  onClose,
  name,
  accessibilityLabel,
}: PickerChoicesProps<Value>) {
  const list = useRef<ScrollView>(null);
  return (
    <PickerModal isOpen={isOpen} name={name} animationType="fade" onClose={onClose}>
      <View style={styles.screen}>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Close"
          onPress={onClose}
          style={styles.backdrop}
        />
        <View style={styles.card}>
          <ScrollView ref={list} accessibilityRole={choicesRole} accessibilityLabel={accessibilityLabel}>
            {items.map(({ label, value }, index) => {
              const isHighlighted = highlighted !== undefined && value === highlighted;
              return (
                <Touchable
                  key={`${value} ${label}`}
                  accessibilityRole="radio"
                  aria-checked={isHighlighted}
                  onLayout={({ nativeEvent: { layout } }) => {
                    // Scrolls the current choice into view, with the two items above it.
                    if (isHighlighted)
                      list.current?.scrollTo({ y: layout.y - 2 * layout.height, animated: false });
                  }}
                  onPress={() => {
                    onHighlight(value);
                    onClose();
                  }}
                  style={[styles.item, index > 0 && styles.separated, isHighlighted && styles.highlighted]}
                >
                  <ScaledText style={styles.text}>{label}</ScaledText>
                </Touchable>
              );
            })}
          </ScrollView>
        </View>
      </View>
    </PickerModal>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: 'center', padding: scale(32) },
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: palette.backdropGray },
  card: {
    ...dialogWidth,
    maxHeight: '80%',
    overflow: 'hidden',
    borderRadius: scale(8),
    backgroundColor: palette.pure,
    ...cardShadow,
  },
  item: {
    justifyContent: 'center',
    minHeight: scale(48),
    paddingHorizontal: scale(16),
    paddingVertical: scale(8),
  },
  separated: { borderTopWidth: scale(1), borderTopColor: palette.lightGray },
  highlighted: { backgroundColor: palette.orvaneYellow },
  text: typography.label,
});
