import { useRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { palette } from '../base/palette';
import { footerShadow, scale } from '../base/scale';
import { typography } from '../base/typography';
import type { PickerItem } from './Picker';
import type { PickerChoicesProps } from './PickerDialog';
import { PickerModal } from './PickerModal';
import { TextButton } from './TextButton';
import { Wheel, type WheelHandle } from './Wheel';

interface Props<Value> extends PickerChoicesProps<Value> {
  large: boolean;
  buttonText: string;
  /** Gets the item that a wheel still turning has in its middle. */
  onConfirm: (passing?: PickerItem<Value>) => void;
}

/** The choices of a picker on an iPhone: a wheel under a bar with one button, at the bottom of the screen. */
export function PickerSheet<Value>({
  isOpen,
  name,
  large,
  buttonText,
  onConfirm,
  onClose,
  ...choices
}: Props<Value>) {
  const { bottom } = useSafeAreaInsets();
  const wheel = useRef<WheelHandle<Value> | null>(null);
  return (
    <PickerModal isOpen={isOpen} name={name} animationType="slide" onClose={onClose}>
      <Pressable accessibilityRole="button" accessibilityLabel="Close" onPress={onClose} style={styles.top} />
      <View
        onAccessibilityEscape={onClose}
        style={[styles.sheet, large && styles.large, { paddingBottom: bottom }]}
      >
        <View style={styles.bar}>
          <TextButton onPress={() => onConfirm(wheel.current?.stop())} textStyle={styles.button}>
            {buttonText}
          </TextButton>
        </View>
        <Wheel ref={wheel} {...choices} fill={large} />
      </View>
    </PickerModal>
  );
}

const styles = StyleSheet.create({
  top: { flex: 1 },
  sheet: { backgroundColor: palette.pure, ...footerShadow },
  large: { flex: 2 },
  bar: {
    alignItems: 'flex-end',
    paddingHorizontal: scale(16),
    paddingVertical: scale(12),
    borderBottomWidth: scale(1),
    borderBottomColor: palette.lightGray,
    backgroundColor: palette.slightGray,
  },
  button: { ...typography.bodyDemi, color: palette.lightBlue },
});
