import { useCallback, useEffect, useRef, useState } from 'react';
import { Animated, type NativeScrollEvent, type NativeSyntheticEvent, Platform } from 'react-native';
import { scale } from '../base/scale';

// Smaller moves leave the strip as it is.
const smallestMove = scale(50);

/** Slides the strip under a header away when the user scrolls down, and back when they scroll up. */
export function useScrollableEyebrow({ eyebrowHeight }: { eyebrowHeight: number }) {
  const [translateY] = useState(() => new Animated.Value(0));
  // Changes when a movement ends, so that the strip takes touches as long as it can be seen.
  const [isVisible, setIsVisible] = useState(true);
  const position = useRef(0);

  const show = useCallback(
    (wanted: boolean) => {
      if (wanted === isVisible) return;
      Animated.spring(translateY, {
        toValue: wanted ? 0 : -eyebrowHeight,
        // In pixels. By default the movement ends half a second after it can no longer be seen.
        restDisplacementThreshold: 0.5,
        restSpeedThreshold: 5,
        useNativeDriver: Platform.OS !== 'web',
      }).start(() => setIsVisible(wanted));
    },
    [isVisible, translateY, eyebrowHeight],
  );
  // The list may have come back to its top during the movement.
  useEffect(() => {
    if (position.current <= eyebrowHeight) show(true);
  }, [eyebrowHeight, show]);

  const onScroll = useCallback(
    ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      const { y } = nativeEvent.contentOffset;
      if (y > eyebrowHeight && Math.abs(y - position.current) < smallestMove) return;
      show(y <= eyebrowHeight || y <= position.current);
      position.current = y;
    },
    [eyebrowHeight, show],
  );
  /** Call when the list starts over. */
  const resetStartPosition = useCallback(() => {
    position.current = 0;
    show(true);
  }, [show]);
  return { translateY, onScroll, resetStartPosition, isVisible };
}
