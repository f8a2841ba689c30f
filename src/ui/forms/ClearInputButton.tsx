import type { Ref } from 'react';
import type { StyleProp, View, ViewStyle } from 'react-native';
import { generateHitSlop, scale } from '../base/scale';
import { Icon } from '../controls/Icon';
import { IconButton } from '../controls/IconButton';
import { CircleErrorFilledIcon } from '../icons/commonIcons';

export const iconSize = scale(13);
export const hitSlop = generateHitSlop(scale(13));
// At its left, some fields have a button of their own.
const ownHitSlop = { ...hitSlop, left: scale(6) };

interface Props {
  ref?: Ref<View>;
  value?: string;
  setValue: (value: string) => void;
  /** Called before the value is emptied. */
  onClear?: () => void;
  accessibilityLabel?: string;
  style?: StyleProp<ViewStyle>;
}

/** Clears an input; renders nothing while the input is empty. */
export function ClearInputButton({ value, setValue, onClear, ...rest }: Props) {
  if (!value) return null;
  return (
    <IconButton
      {...rest}
      testID="clear_button"
      hitSlop={ownHitSlop}
      onPress={() => {
        onClear?.();
        setValue('');
      }}
      Icon={<Icon Image={CircleErrorFilledIcon} imageSize={iconSize} />}
    />
  );
}
