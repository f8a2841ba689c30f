import type { ComponentProps } from 'react';
import { Platform, TouchableOpacity } from 'react-native';
import { HitArea } from './HitArea';

export type TouchableProps = ComponentProps<typeof TouchableOpacity>;

/** The base pressable, which dims while pressed. Its role is "button" unless another is given. */
export function Touchable({ children, ...props }: TouchableProps) {
  const { accessible = true, accessibilityRole = accessible ? 'button' : undefined } = props;
  return (
    <TouchableOpacity
      activeOpacity={0.6}
      {...props}
      accessibilityRole={accessibilityRole}
      {...(Platform.OS === 'web' && getBrowserSelection(accessibilityRole, props['aria-selected']))}
    >
      {!!props.hitSlop && <HitArea hitSlop={props.hitSlop} />}
      {children}
    </TouchableOpacity>
  );
}

/**
 * Phones announce `aria-selected` on anything. Browsers do so only for tabs; other roles need other
 * attributes.
 */
function getBrowserSelection(role: TouchableProps['accessibilityRole'], isSelected: boolean | undefined) {
  if (isSelected === undefined || role === 'tab') return undefined;
  const state = role === 'radio' || role === 'checkbox' ? 'aria-checked' : 'aria-current';
  return { 'aria-selected': undefined, [state]: isSelected };
}
