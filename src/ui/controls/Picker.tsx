import { useState } from 'react';
import {
  Keyboard,
  Platform,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { phoneOS } from '@/platform/device/phone';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { scale } from '../base/scale';
import { typography } from '../base/typography';
import { ChevronDownIcon } from '../icons/commonIcons';
import { Icon } from './Icon';
import { PickerDialog } from './PickerDialog';
import { PickerSheet } from './PickerSheet';
import { Touchable } from './Touchable';

export type PickerItem<Value> = { label: string; value: Value };

interface Props<Value> {
  items: readonly PickerItem<Value>[];
  /** Value of the current choice. */
  selected?: Value;
  /** Called when a choice takes effect; `index` is its place among `items`, -1 for the placeholder. */
  onSelect: (value: Value, index: number) => void;
  /** When false, a choice on an iPhone takes effect only when the sheet's button is pressed. */
  selectOnFocus?: boolean;
  /** Shown while nothing is chosen, and offered above the items. */
  placeholder?: PickerItem<Value>;
  accessibilityLabel?: string;
  accessibilityHint?: string;
  'aria-invalid'?: boolean;
  'aria-describedby'?: string;
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  placeholderStyle?: StyleProp<TextStyle>;
  /** The style of the field's text; it overrides all others. */
  inputStyle?: StyleProp<TextStyle>;
  disabled?: boolean;
  showArrow?: boolean;
  arrowColor?: string;
  arrowContainerStyle?: StyleProp<ViewStyle>;
  /** Gives the iPhone's sheet two thirds of the screen. */
  large?: boolean;
  onOpen?: () => void;
  onClose?: () => void;
}

/** A selection field: a wheel on iOS, a list on Android. */
export function Picker<Value>({
  items,
  selected,
  onSelect,
  selectOnFocus = true,
  placeholder,
  accessibilityLabel = placeholder?.label,
  accessibilityHint,
  style,
  textStyle,
  placeholderStyle,
  inputStyle,
  disabled = false,
  showArrow = true,
  arrowColor = palette.orvaneVoid,
  arrowContainerStyle,
  large = false,
  onOpen,
  onClose,
  ...errorProps
}: Props<Value>) {
  const indexOf = (value?: Value) => items.findIndex((item) => item.value === value);
  const [isOpen, setIsOpen] = useState(false);
  // What is highlighted, whether or not it has taken effect. It outlives an iPhone's sheet that is closed without its
  // button.
  const [pending, setPending] = useState(selected);
  const [known, setKnown] = useState(selected);
  if (!isOpen && known !== selected) {
    setKnown(selected);
    setPending(selected);
  }

  const open = () => {
    // A field that keeps the focus would bring the keyboard back after the choice.
    Keyboard.dismiss();
    setIsOpen(true);
    // Android has no such button: what the owner refused, or failed to save, can be chosen again.
    if (phoneOS === 'android') setPending(selected);
    onOpen?.();
  };
  const close = () => {
    setIsOpen(false);
    onClose?.();
  };
  const highlight = (value: Value) => {
    // A wheel turns on while its sheet leaves.
    if (!isOpen || value === pending) return;
    setPending(value);
    if (phoneOS === 'android' || selectOnFocus) onSelect(value, indexOf(value));
  };
  const confirm = (passing?: PickerItem<Value>) => {
    const chosen = passing ? passing.value : pending;
    setPending(chosen);
    if (chosen !== undefined && chosen !== selected) onSelect(chosen, indexOf(chosen));
    close();
  };

  const current = items[indexOf(selected)];
  const shown = items[indexOf(isOpen ? pending : selected)];
  const currentSelection = current ? `Currently selected: ${current.label}` : '';
  const choices = {
    isOpen,
    items: placeholder ? [placeholder, ...items] : items,
    highlighted: shown?.value,
    onHighlight: highlight,
    onClose: close,
    name: accessibilityLabel,
    accessibilityLabel: `${accessibilityLabel ?? ''}, ${currentSelection}`,
  };
  return (
    <>
      <Touchable
        onPress={open}
        disabled={disabled}
        accessibilityRole="combobox"
        accessibilityLabel={accessibilityLabel}
        accessibilityHint={accessibilityHint}
        {...errorProps}
        // A browser reads the field's text as its value, and allows no other.
        aria-valuetext={Platform.OS === 'web' ? undefined : current?.label}
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        style={[styles.field, style]}
      >
        {showArrow && (
          <View style={[styles.arrow, arrowContainerStyle]}>
            <Icon Image={ChevronDownIcon} imageWidth={scale(8)} imageHeight={scale(5)} color={arrowColor} />
          </View>
        )}
        <ScaledText
          numberOfLines={1}
          style={[
            styles.text,
            phoneOS === 'ios' ? styles.iosText : styles.androidText,
            textStyle,
            !shown && placeholderStyle,
            inputStyle,
          ]}
        >
          {(shown ?? placeholder)?.label}
        </ScaledText>
      </Touchable>
      {phoneOS === 'ios' ? (
        <PickerSheet
          {...choices}
          large={large}
          buttonText={selectOnFocus ? 'Done' : 'Select'}
          onConfirm={confirm}
        />
      ) : (
        <PickerDialog {...choices} />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  field: { justifyContent: 'center', height: scale(40), paddingLeft: phoneOS === 'ios' ? scale(10) : 0 },
  text: typography.label,
  iosText: { paddingRight: scale(36) },
  androidText: { paddingLeft: scale(12), paddingRight: scale(25) },
  arrow: { position: 'absolute', top: 0, bottom: 0, right: scale(14), justifyContent: 'center' },
});
