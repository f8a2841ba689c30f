import type { ComponentProps } from 'react';
import { TouchableOpacity } from 'react-native';

export type TouchableProps = ComponentProps<typeof TouchableOpacity>;

/** What can be pressed: it dims while it is. */
export function Touchable(props: TouchableProps) {
  return <TouchableOpacity activeOpacity={0.6} {...props} />;
}
