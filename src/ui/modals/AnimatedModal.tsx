import { type ReactNode, useEffect, useRef, useState } from 'react';
import {
  Animated,
  Easing,
  Modal,
  Platform,
  type StyleProp,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import { palette } from '../base/palette';
import { scale } from '../base/scale';
import { KeyboardSpace } from './KeyboardSpace';
import { ToastHost } from './ToastHost';

export type AnimatedModalProps = {
  isVisible: boolean;
  children?: ReactNode;
  /** What a screen reader calls the dialog. */
  accessibilityLabel?: string;
  /** Of the area that holds the children; by default they are centred, at some distance from the edges. */
  style?: StyleProp<ViewStyle>;
  backdropColor?: string;
  backdropOpacity?: number;
  onBackdropPress?: () => void;
  /** Android's back key, and Escape in a browser. */
  onBackButtonPress?: () => void;
  animationIn?: 'slideInUp' | 'zoomIn';
  animationOut?: 'slideOutDown' | 'zoomOut';
  /** Its exit has ended. */
  onHidden: () => void;
};

/** A modal that comes as soon as it is mounted and tells when it has gone. Screens use `CustomModal`. */
export function AnimatedModal({
  isVisible,
  children,
  accessibilityLabel,
  style,
  backdropColor = palette.black,
  backdropOpacity = 0.7,
  onBackdropPress,
  onBackButtonPress,
  animationIn = 'slideInUp',
  animationOut = 'slideOutDown',
  onHidden,
}: AnimatedModalProps) {
  const { height } = useWindowDimensions();
  const [progress] = useState(() => new Animated.Value(0));
  const latestOnHidden = useRef(onHidden);
  useEffect(() => {
    latestOnHidden.current = onHidden;
  });
  useEffect(() => {
    const run = Animated.timing(progress, {
      toValue: isVisible ? 1 : 0,
      duration: isVisible ? 280 : 200,
      easing: isVisible ? Easing.out(Easing.cubic) : Easing.in(Easing.cubic),
      useNativeDriver: Platform.OS !== 'web',
    });
    let isCurrent = true;
    // An exit that the phone cuts short has ended too.
    run.start(() => {
      if (isCurrent && !isVisible) latestOnHidden.current();
    });
    return () => {
      isCurrent = false;
      run.stop();
    };
  }, [isVisible, progress]);

  const between = (hidden: number, shown: number) =>
    progress.interpolate({ inputRange: [0, 1], outputRange: [hidden, shown] });
  const isZooming = (isVisible ? animationIn : animationOut).startsWith('zoom');
  const motion = isZooming
    ? { opacity: progress, transform: [{ scale: between(0.9, 1) }] }
    : { transform: [{ translateY: between(height, 0) }] };
  return (
    <Modal
      visible
      accessibilityLabel={accessibilityLabel}
      transparent
      // The backdrop reaches beneath the phone's bars.
      statusBarTranslucent
      navigationBarTranslucent
      onRequestClose={isVisible ? onBackButtonPress : undefined}
    >
      <Animated.View
        style={[StyleSheet.absoluteFill, { opacity: Animated.multiply(progress, backdropOpacity) }]}
      >
        {/* A touchable would take the keyboard's focus. */}
        <View
          testID="backdrop"
          onStartShouldSetResponder={() => true}
          onResponderRelease={isVisible ? onBackdropPress : undefined}
          style={[styles.backdrop, { backgroundColor: backdropColor }]}
        />
      </Animated.View>
      <KeyboardSpace>
        <Animated.View style={[styles.content, style, motion, !isVisible && styles.leaving]}>
          {children}
        </Animated.View>
      </KeyboardSpace>
      <ToastHost />
    </Modal>
  );
}

const styles = StyleSheet.create({
  backdrop: { flex: 1 },
  content: { flex: 1, justifyContent: 'center', margin: scale(16), pointerEvents: 'box-none' },
  // A second press on a button must not count any more.
  leaving: { pointerEvents: 'none' },
});
