import { useEffect } from 'react';
import { Keyboard, StyleSheet } from 'react-native';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { AccessibilityService } from '@/ui/base/AccessibilityService';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { Icon } from '@/ui/controls/Icon';
import { IconButton } from '@/ui/controls/IconButton';
import type { IconImage } from '@/ui/icons/drawIcon';

/** The most that a cart line takes. */
export const MAX_QUANTITY = 99;

/** Ends editing when the keyboard closes: Android's back key hides it without a blur. */
export function useEndOnKeyboardHide(isEditing: boolean, onEnd: () => void) {
  const end = useStableCallback(onEnd);
  useEffect(() => {
    if (!isEditing) return undefined;
    const subscription = Keyboard.addListener('keyboardDidHide', () => {
      end();
      Keyboard.dismiss();
    });
    return () => subscription.remove();
  }, [isEditing]);
}

/** For a press of a step button, which leaves the screen reader at the button. */
export const announceQuantity = (quantity: number) => AccessibilityService.announce(`Quantity ${quantity}`);

type StepButtonProps = {
  label: string;
  /** In a list, the product's name. */
  hint?: string;
  Image: IconImage;
  disabled?: boolean;
  disabledColor?: string;
  onPress: () => void;
};

/** A button at either end of a quantity stepper. It stretches to the stepper's height. */
export const StepButton = ({
  label,
  hint,
  Image,
  disabled,
  disabledColor = palette.mildGray,
  onPress,
}: StepButtonProps) => (
  <IconButton
    accessibilityLabel={label}
    accessibilityHint={hint}
    disabled={disabled}
    onPress={onPress}
    Icon={<Icon Image={Image} imageSize={scale(16)} color={disabled ? disabledColor : palette.orvaneVoid} />}
    style={styles.button}
  />
);

const styles = StyleSheet.create({ button: { width: scale(40) } });
