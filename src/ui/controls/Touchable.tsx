import type { ComponentProps } from 'react';
import { Pressable, type TouchableOpacity } from 'react-native';
import { reachableRole } from './reachableRole';

export type TouchableProps = ComponentProps<typeof TouchableOpacity>;

/** In milliseconds, as in browsers: a card must not flash whenever a finger scrolls the list by it. */
const FEEDBACK_DELAY = 50;

/**
 * The base pressable, which dims while pressed. Its role is "button" unless another is given. Phones take several times
 * as long to render a `TouchableOpacity`, whose only advantage is a fading animation.
 *
 * A screen reader takes it for one element and never reaches a button inside. An area that holds buttons is therefore
 * `accessible={false} focusable={false}`, and one of them does what the area does. Where a later sibling overlaps its
 * `hitSlop`, the sibling gets the tap.
 */
export function Touchable({
  activeOpacity = 0.6,
  delayPressIn = FEEDBACK_DELAY,
  style,
  ...props
}: TouchableProps) {
  const {
    accessible = true,
    accessibilityRole = accessible ? 'button' : undefined,
    focusable = true,
  } = props;
  return (
    <Pressable
      {...props}
      {...reachableRole(accessibilityRole, props['aria-valuetext'])}
      focusable={focusable && !!props.onPress && !props.disabled}
      unstable_pressDelay={delayPressIn}
      style={({ pressed }) => [style, pressed && { opacity: activeOpacity }]}
    />
  );
}
