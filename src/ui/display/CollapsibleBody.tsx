import { type ReactNode, useEffect, useState } from 'react';
import { Animated, StyleSheet, View } from 'react-native';

interface Props {
  collapsed: boolean;
  unmountWhenCollapsed: boolean;
  /** In milliseconds. */
  duration: number;
  children: ReactNode;
}

/**
 * Animates between zero and its content's height. When open it has no fixed height, so that the content can
 * grow; when closed the content is hidden from the Tab key and screen readers too.
 */
export function CollapsibleBody({ collapsed, unmountWhenCollapsed, duration, children }: Props) {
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
