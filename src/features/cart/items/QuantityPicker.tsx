import type { OrderItemWithoutDeliveryInfo } from '@client/contract/commerce/cart';
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useStableCallback } from '@/core/streams/useStableCallback';
import {
  announceQuantity,
  MAX_QUANTITY,
  StepButton,
  useEndOnKeyboardHide,
} from '@/features/fulfillment/addToCart/stepperParts';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { ScaledTextInput } from '@/ui/forms/ScaledTextInput';
import { MinusIcon, PlusIcon, TrashCanIcon } from '@/ui/icons/fulfillmentIcons';
import { pendingQuantities } from './pendingQuantities';

const COMMIT_DELAY = 1000;

function validateQuantityUpdate(value: string | number) {
  const number = Math.floor(Math.min(Math.max(Number(value), 1), MAX_QUANTITY));
  return { isValid: Number.isInteger(number), number };
}

interface Props {
  orderItem: Pick<OrderItemWithoutDeliveryInfo, 'quantity' | 'productName'>;
  onRemove: () => void;
  /** Call `onCancel` when the change is declined or fails: the picker shows the line's quantity again. */
  onQuantityChange: (quantity: number, onCancel: () => void) => void;
}

/** A cart line's stepper. It reports a burst of taps as one change, and a typed number when the typing ends. */
export function QuantityPicker({ orderItem: { quantity, productName }, onRemove, onQuantityChange }: Props) {
  const [shown, setShown] = useState(quantity);
  const [knownQuantity, setKnownQuantity] = useState(quantity);
  if (knownQuantity !== quantity) {
    setKnownQuantity(quantity);
    setShown(quantity);
  }

  // An emptied field shows its 1 as a placeholder. As text, backspace and "5" would make 15.
  const [isEmptied, setIsEmptied] = useState(false);

  const uncommitted = useRef<number | undefined>(undefined);
  const timer = useRef<ReturnType<typeof setTimeout> | undefined>(undefined);
  const revert = useStableCallback(() => setShown(quantity));
  // Blur, keyboard and timer may all call this for one change; only the first reports it.
  const commit = useStableCallback(() => {
    const wanted = uncommitted.current;
    if (wanted === undefined) return;
    uncommitted.current = undefined;
    pendingQuantities.delete(commit);
    setIsEmptied(false);
    setShown(wanted);
    onQuantityChange(wanted, revert);
  });
  useEffect(
    () => () => {
      clearTimeout(timer.current);
      pendingQuantities.delete(commit);
    },
    [],
  );
  const show = (value: string | number) => {
    const { isValid, number } = validateQuantityUpdate(value);
    if (!isValid) return;
    clearTimeout(timer.current);
    uncommitted.current = number;
    pendingQuantities.add(commit);
    setIsEmptied(value === '');
    setShown(number);
  };
  const step = (by: 1 | -1) => {
    show(shown + by);
    announceQuantity(shown + by);
    timer.current = setTimeout(commit, COMMIT_DELAY);
  };

  const [isEditing, setIsEditing] = useState(false);
  useEndOnKeyboardHide(isEditing, commit);

  return (
    <View style={styles.picker}>
      {shown === 1 ? (
        <StepButton label="Remove Item" hint={productName} Image={TrashCanIcon} onPress={onRemove} />
      ) : (
        <StepButton label="Decrease Quantity" hint={productName} Image={MinusIcon} onPress={() => step(-1)} />
      )}
      <ScaledTextInput
        accessibilityLabel={`Quantity ${shown}`}
        value={isEmptied ? '' : String(shown)}
        placeholder="1"
        onChangeText={show}
        onFocus={() => setIsEditing(true)}
        onBlur={() => {
          setIsEditing(false);
          commit();
        }}
        keyboardType="number-pad"
        selectTextOnFocus
        maxFontSizeScaleFactor={1.2}
        style={styles.input}
      />
      <StepButton
        label="Increase Quantity"
        hint={productName}
        Image={PlusIcon}
        disabled={shown >= MAX_QUANTITY}
        onPress={() => step(1)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  picker: { flexDirection: 'row', borderWidth: 1, borderColor: palette.grayer, borderRadius: scale(8) },
  input: {
    ...typography.labelDemi,
    width: scale(36),
    height: scale(40),
    padding: 0,
    textAlign: 'center',
    color: palette.mediumVoid,
  },
});
