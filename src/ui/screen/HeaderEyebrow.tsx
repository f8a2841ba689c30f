import type { ReactNode } from 'react';
import { Animated, type StyleProp, type ViewStyle } from 'react-native';
import { HeaderEyebrowStyles } from './HeaderEyebrowStyles';

type HeaderEyebrowProps = {
  children?: ReactNode;
  /** From `useScrollableEyebrow`; without it the strip stands still. */
  translateY?: Animated.Value;
  /** While it is not, it ignores touches. */
  isVisible?: boolean;
  style?: StyleProp<ViewStyle>;
};

/** A strip right under a header. */
export const HeaderEyebrow = ({ children, translateY, isVisible = true, style }: HeaderEyebrowProps) => (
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
