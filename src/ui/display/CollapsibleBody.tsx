import { type ReactNode, useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

type CollapsibleBodyProps = {
  collapsed: boolean;
  unmountWhenCollapsed: boolean;
  /** In milliseconds. */
  duration: number;
  children: ReactNode;
};

/**
 * Grows from nothing to the height of what it holds, and back. Open it has no height of its own, so that its content may
 * grow; closed its content is off the page, where neither the Tab key nor a screen reader finds it.
 */
export function CollapsibleBody({
  collapsed,
  unmountWhenCollapsed,
  duration,
  children,
}: CollapsibleBodyProps) {
  const [shown, setShown] = useState({ collapsed, isMoving: false });
  const [contentHeight, setContentHeight] = useState(0);
  const [height] = useState(() => new Animated.Value(0));
  if (shown.collapsed !== collapsed) setShown({ collapsed, isMoving: true });
  const { isMoving } = shown;

  useEffect(() => {
    const toValue = collapsed ? 0 : contentHeight;
    if (!isMoving) return height.setValue(toValue);
    const isMeasured = contentHeight > 0;
    if (!collapsed && !isMeasured) return;
    const move = Animated.timing(height, { toValue, duration, useNativeDriver: false });
    move.start(({ finished }) => finished && setShown({ collapsed, isMoving: false }));
    return () => move.stop();
  }, [collapsed, isMoving, contentHeight, duration, height]);

  const isClosed = collapsed && !isMoving;
  return (
    <Animated.View style={[isMoving && { height, overflow: 'hidden' }, isClosed && styles.closed]}>
      <View onLayout={({ nativeEvent: { layout } }) => layout.height > 0 && setContentHeight(layout.height)}>
        {!(isClosed && unmountWhenCollapsed) && children}
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({ closed: { display: 'none' } });
