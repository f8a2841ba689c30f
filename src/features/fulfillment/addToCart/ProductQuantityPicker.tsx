import { useEffect, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { defaultButtonHeight, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { ScaledTextInput } from '@/ui/forms/ScaledTextInput';
import { MinusIcon, PlusIcon, TrashCanIcon } from '@/ui/icons/fulfillmentIcons';
import { announceQuantity, MAX_QUANTITY, StepButton, useEndOnKeyboardHide } from './stepperParts';

const MAX_TEXT_SCALE = 1.2;

interface Props {
  quantity: number;
  onChange: (quantity: number) => void;
  /** Replaces the decrease button at the minimum. */
  onDelete?: () => void;
  /** Called at the start and whenever `additionDisabled` changes. */
  onAdditionAbilityChange?: () => void;
  disabled?: boolean;
  hideQuantityLabel?: boolean;
  /** Lets the field rest at 0 ("not chosen") when editing ends, instead of rising to the minimum. */
  allowRemoval?: boolean;
  additionDisabled?: boolean;
  hidePlaceholder?: boolean;
  minValidQuantity?: number;
  style?: StyleProp<ViewStyle>;
}

/** A stepper whose number can be typed too. It reports each change at once. */
export function ProductQuantityPicker({
  quantity,
  onChange,
  onDelete,
  onAdditionAbilityChange,
  disabled = false,
  hideQuantityLabel = false,
  allowRemoval = false,
  additionDisabled = false,
  hidePlaceholder = false,
  minValidQuantity = 1,
  style,
}: Props) {
  const [entry, setEntry] = useState(String(quantity));
  /** What is typed may be the start of a longer number, and counts as the minimum until then. */
  const isBelowMinimum = (text: string) => Number(text) > 0 && Number(text) < minValidQuantity;
  const [knownQuantity, setKnownQuantity] = useState(quantity);
  if (knownQuantity !== quantity) {
    setKnownQuantity(quantity);
    if (quantity !== minValidQuantity || !isBelowMinimum(entry)) setEntry(String(quantity));
  }

  const toValid = (value: number) => Math.trunc(Math.min(Math.max(value, minValidQuantity), MAX_QUANTITY));
  const commit = (value: number) => {
    if (Number.isNaN(value)) return;
    const valid = toValid(value);
    setEntry(String(valid));
    onChange(valid);
  };
  const type = (text: string) => {
    if (text) commit(Number(text));
    if (!text || isBelowMinimum(text)) setEntry(text);
  };
  const step = (value: number) => {
    commit(value);
    announceQuantity(toValid(value));
  };
  const editing = useEditing(() => {
    if (!entry) setEntry(String(quantity > 0 || allowRemoval ? quantity : minValidQuantity));
    // With `allowRemoval`, 0 means "not chosen". Committing it would add the product, or undo its deletion.
    else if (!allowRemoval || entry !== '0') commit(Number(entry));
  });

  const reportAdditionAbility = useStableCallback(() => onAdditionAbilityChange?.());
  // biome-ignore lint/correctness/useExhaustiveDependencies: the change itself is what is reported
  useEffect(() => void reportAdditionAbility(), [additionDisabled]);

  const entered = Number(entry);
  const textStyle = [styles.text, disabled && styles.disabledText];
  return (
    <View
      role="group"
      accessibilityLabel={`Selected quantity (${quantity})`}
      aria-disabled={disabled}
      collapsable={false}
      style={[styles.stepper, disabled && styles.untouchable, style]}
    >
      {onDelete && entered === minValidQuantity ? (
        <StepButton label="Delete" Image={TrashCanIcon} disabled={disabled} onPress={onDelete} />
      ) : (
        <StepButton
          label="Decrease quantity"
          Image={MinusIcon}
          disabled={disabled || quantity < minValidQuantity}
          onPress={() => step(entered - 1)}
        />
      )}
      <View accessible role="group" accessibilityLabel={`Quantity ${entry}`} style={styles.entry}>
        {!hideQuantityLabel && (
          <ScaledText maxFontSizeScaleFactor={MAX_TEXT_SCALE} style={textStyle}>
            Qty
          </ScaledText>
        )}
        <ScaledTextInput
          {...editing}
          aria-hidden
          tabIndex={-1}
          value={entry}
          onChangeText={type}
          editable={!disabled}
          keyboardType="number-pad"
          placeholder={hidePlaceholder ? undefined : '0'}
          maxFontSizeScaleFactor={MAX_TEXT_SCALE}
          style={[textStyle, styles.input]}
        />
      </View>
      <StepButton
        label="Increase quantity"
        Image={PlusIcon}
        disabled={disabled || additionDisabled}
        disabledColor={disabled ? undefined : palette.orvaneRed}
        onPress={() => step(entered ? entered + 1 : minValidQuantity)}
      />
    </View>
  );
}

/** Focus handlers that call `onEnd` once, on a blur or when the keyboard closes. */
function useEditing(onEnd: () => void) {
  const [isEditing, setIsEditing] = useState(false);
  const end = () => {
    if (!isEditing) return;
    setIsEditing(false);
    onEnd();
  };
  useEndOnKeyboardHide(isEditing, end);
  return { onFocus: () => setIsEditing(true), onBlur: end };
}

const styles = StyleSheet.create({
  stepper: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    height: defaultButtonHeight,
    borderWidth: 1,
    borderColor: palette.grayer,
    borderRadius: scale(8),
    backgroundColor: palette.pure,
  },
  untouchable: { pointerEvents: 'none' },
  entry: { flexDirection: 'row', alignItems: 'center' },
  text: typography.smallLabelDemi,
  disabledText: { color: palette.darkGray },
  input: { width: scale(30), height: '100%', padding: 0, textAlign: 'center' },
});
