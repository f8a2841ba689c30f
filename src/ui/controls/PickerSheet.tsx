import { Modal, Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { FontWeight } from '../base/fontFaces';
import { palette } from '../base/palette';
import { footerShadow, scale } from '../base/scale';
import { scaleFont } from '../base/scaleFont';
import type { PickerChoicesProps } from './PickerDialog';
import { TextButton } from './TextButton';
import { Wheel } from './Wheel';

type PickerSheetProps<Value> = PickerChoicesProps<Value> & {
  large: boolean;
  buttonText: string;
  onConfirm: () => void;
};

/** The choices of a picker on an iPhone: a wheel under a bar with one button, at the bottom of the screen. */
export function PickerSheet<Value>({
  isOpen,
  large,
  buttonText,
  onConfirm,
  onClose,
  ...choices
}: PickerSheetProps<Value>) {
  const { bottom } = useSafeAreaInsets();
  return (
    <Modal visible={isOpen} transparent animationType="slide" onRequestClose={onClose}>
      <Pressable accessibilityLabel="Close" onPress={onClose} style={styles.top} />
      <View style={[styles.sheet, large && styles.large, { paddingBottom: bottom }]}>
        <View style={styles.bar}>
          <TextButton onPress={onConfirm} textStyle={styles.button}>
            {buttonText}
          </TextButton>
        </View>
        <Wheel {...choices} fill={large} />
      </View>
    </Modal>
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
  button: {
    fontSize: scaleFont(16),
    fontWeight: FontWeight.Demi,
    lineHeight: scale(24),
    color: palette.lightBlue,
  },
});
