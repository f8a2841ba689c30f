import { type ReactNode, useEffect, useMemo, useState } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { inert } from '@/ui/controls/viewUtils';

interface Props {
  visible: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Reveals its content by pushing down what follows it. */
export function PushDown({ visible, style, children }: Props) {
  const [height] = useState(() => new Animated.Value(0));
  const [opacity] = useState(() => new Animated.Value(0));
  // The bars keep their height everywhere, but the text under them grows on a tablet.
  const [openHeight, setOpenHeight] = useState(100);
  const toValue = visible ? openHeight : 0;

  useEffect(() => {
    const isOpening = toValue > 0;
    const animation = Animated.parallel([
      Animated.spring(height, {
        toValue,
        ...(isOpening ? { speed: 6 } : { tension: 6 }),
        useNativeDriver: false,
      }),
      Animated.timing(opacity, { toValue: isOpening ? 1 : 0, duration: 200, useNativeDriver: false }),
    ]);
    animation.start();
    return () => animation.stop();
  }, [toValue, height, opacity]);

  // The spring swings past zero, and a negative height would count as none.
  const clampedHeight = useMemo(
    () => height.interpolate({ inputRange: [0, 1], outputRange: [0, 1], extrapolateLeft: 'clamp' }),
    [height],
  );
  return (
    <Animated.View {...inert(!visible)} style={[styles.container, style, { height: clampedHeight, opacity }]}>
      <View
        onLayout={({ nativeEvent }) => setOpenHeight((known) => Math.max(known, nativeEvent.layout.height))}
        style={styles.content}
      >
        {children}
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  container: { width: '100%', overflow: 'hidden' },
  content: { position: 'absolute', width: '100%' },
});
