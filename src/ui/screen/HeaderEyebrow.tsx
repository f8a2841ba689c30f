import type { ReactNode } from 'react';
import { Animated, type StyleProp, type ViewStyle } from 'react-native';
import { HeaderEyebrowStyles } from './HeaderEyebrowStyles';

interface Props {
  children?: ReactNode;
  /** From `useScrollableEyebrow`; without it the strip doesn't move. */
  translateY?: Animated.Value;
  /** The strip ignores touches while this is false. */
  isVisible?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A strip right under a header. */
export const HeaderEyebrow = ({ children, translateY, isVisible = true, style }: Props) => (
  <Animated.View
    style={[
      HeaderEyebrowStyles.container,
      !isVisible && HeaderEyebrowStyles.untouchable,
      translateY && { transform: [{ translateY }] },
      style,
    ]}
  >
    {children}
  </Animated.View>
);
