import type { ComponentProps } from 'react';
import { Pressable, type TouchableOpacity } from 'react-native';

export type TouchableProps = ComponentProps<typeof TouchableOpacity>;

/**
 * The base pressable, which dims while pressed. Its role is "button" unless another is given. Phones take several times
 * as long to render a `TouchableOpacity`, whose only advantage is a fading animation.
 */
export function Touchable({ activeOpacity = 0.6, delayPressIn, style, ...props }: TouchableProps) {
  const {
    accessible = true,
    accessibilityRole = accessible ? 'button' : undefined,
    focusable = true,
  } = props;
  return (
    <Pressable
      {...props}
      accessibilityRole={accessibilityRole}
      focusable={focusable && !!props.onPress && !props.disabled}
      unstable_pressDelay={delayPressIn}
      style={({ pressed }) => [style, pressed && { opacity: activeOpacity }]}
    />
  );
}
