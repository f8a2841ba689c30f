import { type ReactNode, useContext, useEffect, useState } from 'react';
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
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ReplaySubject } from 'rxjs';
import { reportNewFront } from '@/core/navigation/strayTaps';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { useValueObservable } from '@/core/streams/useValueObservable';
import { AccessibilityService } from '../base/AccessibilityService';
import { palette } from '../base/palette';
import { scale } from '../base/scale';
import { KeyboardSpace } from './KeyboardSpace';
import { ModalEntryContext } from './ModalEntryContext';
import { ModalQueueContext } from './ModalQueue';
import { ToastHost } from './ToastHost';

/**
 * iOS refuses to present a modal while it is still dismissing another, so there the next one has to wait. This is the
 * longest wait in milliseconds, for when no `onDismiss` arrives; other platforms need none.
 */
export const dismissalTimeout = Platform.OS === 'ios' ? 300 : 0;

const isWeb = Platform.OS === 'web';

export type AnimatedModalProps = {
  isVisible: boolean;
  children?: ReactNode;
  /** What a screen reader calls the dialog. */
  accessibilityLabel?: string;
  /** The content begins with the name, so a phone's screen reader says it anyway. */
  startsWithName?: boolean;
  /** The style of the area around the children; by default they are centred, with a margin. */
  style?: StyleProp<ViewStyle>;
  backdropColor?: string;
  backdropOpacity?: number;
  onBackdropPress?: () => void;
  /** Android's back key, and Escape in a browser. */
  onBackButtonPress?: () => void;
  animationIn?: 'slideInUp' | 'zoomIn';
  /** With "none" it goes at once. */
  animationOut?: 'slideOutDown' | 'zoomOut' | 'none';
  /** The exit animation has ended and the platform has removed the modal. */
  onHidden: () => void;
};

/** A modal that appears as soon as it is mounted and reports when it has gone. Screens use `CustomModal`. */
export function AnimatedModal({
  isVisible,
  children,
  accessibilityLabel,
  startsWithName = false,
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
  const { bottom } = useSafeAreaInsets();
  const [progress] = useState(() => new Animated.Value(0));
  const [entered$] = useState(() => new ReplaySubject<void>(1));
  const [isDismissing, setIsDismissing] = useState(false);
  const modalsInside = useContext(ModalQueueContext);
  const holdsNoOther = useValueObservable(() => modalsInside.isEmpty(), [], true);
  // Not without any animation: an iPhone can't dismiss a modal in the same frame in which it has been presented.
  const exitDuration = animationOut === 'none' ? 0 : 200;
  const reportHidden = useStableCallback(onHidden);
  const reportEntered = useStableCallback(() => {
    entered$.next();
    // A phone reads no name from a modal, nor from any view around its content.
    if (!isWeb && accessibilityLabel && !startsWithName) AccessibilityService.announce(accessibilityLabel);
  });
  useEffect(() => {
    reportNewFront();
    const run = Animated.timing(progress, {
      toValue: isVisible ? 1 : 0,
      duration: isVisible ? 280 : exitDuration,
      easing: isVisible ? Easing.out(Easing.cubic) : Easing.in(Easing.cubic),
      useNativeDriver: !isWeb,
    });
    let isCurrent = true;
    // An interrupted animation also counts as ended.
    run.start(() => {
      if (!isCurrent) return;
      if (isVisible) reportEntered();
      else if (dismissalTimeout) setIsDismissing(true);
      else reportHidden();
    });
    return () => {
      isCurrent = false;
      run.stop();
    };
  }, [isVisible, progress, exitDuration]);
  useEffect(() => {
    if (!isDismissing || !holdsNoOther) return;
    // A modal that iOS never presented reports no dismissal.
    const timer = setTimeout(() => reportHidden(), dismissalTimeout);
    return () => clearTimeout(timer);
  }, [isDismissing, holdsNoOther]);

  // First its content goes, and with it any modal inside that is still open. iOS would dismiss that one in place of this,
  // which would then lie over the app for good, unseen.
  if (isDismissing) return <Modal visible={!holdsNoOther} transparent onDismiss={onHidden} />;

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
      <KeyboardSpace emptyEdge={bottom}>
        <Animated.View
          // VoiceOver's gesture for "back".
          onAccessibilityEscape={isVisible ? onBackButtonPress : undefined}
          style={[styles.content, style, motion, !isVisible && styles.leaving]}
        >
          <ModalEntryContext value={entered$}>{children}</ModalEntryContext>
        </Animated.View>
      </KeyboardSpace>
      <ToastHost />
    </Modal>
  );
}

const styles = StyleSheet.create({
  backdrop: { flex: 1 },
  content: { flex: 1, justifyContent: 'center', margin: scale(16), pointerEvents: 'box-none' },
  // Ignore a second press on a button while the modal leaves.
  leaving: { pointerEvents: 'none' },
});
