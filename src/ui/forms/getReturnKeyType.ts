import type { KeyboardTypeOptions, ReturnKeyTypeOptions } from 'react-native';

const withoutReturnKey: readonly KeyboardTypeOptions[] = [
  'number-pad',
  'decimal-pad',
  'numeric',
  'phone-pad',
];

/** Keyboards of digits have no return key of their own: they need one to be put away. */
export const getReturnKeyType = (keyboardType: KeyboardTypeOptions): ReturnKeyTypeOptions | undefined =>
  withoutReturnKey.includes(keyboardType) ? 'done' : undefined;
