import { useRef } from 'react';
import { Modal, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { FontWeight } from '../base/fontFaces';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { cardShadow, scale } from '../base/scale';
import { scaleFont } from '../base/scaleFont';
import type { PickerItem } from './Picker';
import { Touchable } from './Touchable';

export type PickerChoicesProps<Value> = {
  isOpen: boolean;
  items: readonly PickerItem<Value>[];
  highlighted?: Value;
  onHighlight: (value: Value) => void;
  onClose: () => void;
  accessibilityLabel: string;
};

/** The choices of a picker on Android: a list from which one press chooses. */
export function PickerDialog<Value>({
  isOpen,
  items,
  highlighted,
  onHighlight,
  onClose,
  accessibilityLabel,
}: PickerChoicesProps<Value>) {
  const list = useRef<ScrollView>(null);
  return (
    <Modal visible={isOpen} transparent animationType="fade" onRequestClose={onClose}>
      <View style={styles.screen}>
        <Pressable accessibilityLabel="Close" onPress={onClose} style={styles.backdrop} />
        <View style={styles.card}>
          <ScrollView ref={list} accessibilityRole="combobox" accessibilityLabel={accessibilityLabel}>
            {items.map(({ label, value }, index) => {
              const isHighlighted = value === highlighted;
              return (
                <Touchable
                  key={String(value)}
                  accessibilityRole="radio"
                  aria-checked={isHighlighted}
                  onLayout={({ nativeEvent: { layout } }) => {
                    // The choice in force comes into view, with what stands above it.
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
    </Modal>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: 'center', padding: scale(32) },
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: palette.backdropGray },
  card: {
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
  text: { fontSize: scaleFont(16), fontWeight: FontWeight.Medium, color: palette.orvaneVoid },
});
