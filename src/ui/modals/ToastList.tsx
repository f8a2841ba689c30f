import { useEffect, useState } from 'react';
import { Animated, Keyboard, Platform, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { TOAST_FADE, type Toast, type toasts$ } from '@/core/toasts/Toast';
import { useIsKeyboardShown } from '@/platform/system/useIsKeyboardShown';
import { AccessibilityService } from '../base/AccessibilityService';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { cardShadow, footerHeight, scale } from '../base/scale';
import { typography } from '../base/typography';

const isWeb = Platform.OS === 'web';

// A toast that has appeared in one host must not animate in again in the next.
const shown = new WeakSet<Toast>();

/** Renders the toasts. It is separate from `ToastHost`, so that the start doesn't evaluate it. */
export function ToastList({ toasts }: { toasts: typeof toasts$.value }) {
  const { bottom } = useSafeAreaInsets();
  const keyboardHeight = (useIsKeyboardShown() && Keyboard.metrics()?.height) || 0;
  return (
    // Above the keyboard, the tab bar and the footers, which stay usable.
    <View
      testID="toasts"
      style={[styles.host, { bottom: bottom + keyboardHeight + footerHeight + scale(8) }]}
    >
      {[...toasts].map(
        ([toast, phase]) =>
          phase !== 'waiting' && <ToastBox key={toast.id} toast={toast} isLeaving={phase === 'leaving'} />,
      )}
    </View>
  );
}

function ToastBox({ toast, isLeaving }: { toast: Toast; isLeaving: boolean }) {
  const { message, options } = toast;
  const [progress] = useState(() => new Animated.Value(shown.has(toast) ? 1 : 0));
  useEffect(() => {
    const run = Animated.timing(progress, {
      toValue: isLeaving ? 0 : 1,
      duration: TOAST_FADE,
      useNativeDriver: !isWeb,
    });
    run.start();
    return () => run.stop();
  }, [isLeaving, progress]);
  useEffect(() => {
    if (!shown.has(toast)) AccessibilityService.announce(toast.message);
    shown.add(toast);
  }, [toast]);
  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [scale(16), 0] });
  return (
    <Animated.View
      accessible
      role="alert"
      // Android reads a live region only when it changes, not when it appears.
      aria-live={isWeb ? 'polite' : undefined}
      style={[
        styles.box,
        options.kind && styles[options.kind],
        options.containerStyle,
        { opacity: Animated.multiply(progress, options.opacity ?? 1), transform: [{ translateY }] },
        isLeaving && styles.leaving,
      ]}
    >
      <ScaledText style={[styles.text, options.kind === 'warning' && styles.darkText]}>{message}</ScaledText>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  host: {
    position: 'absolute',
    left: scale(16),
    right: scale(16),
    alignItems: 'center',
    gap: scale(8),
    pointerEvents: 'none',
  },
  box: {
    maxWidth: scale(343),
    paddingHorizontal: scale(16),
    paddingVertical: scale(12),
    borderRadius: scale(8),
    backgroundColor: palette.orvaneVoid,
    ...cardShadow,
  },
  danger: { backgroundColor: palette.orvaneRed },
  warning: { backgroundColor: palette.darkYellow },
  // Out of the flow, so that the next toast can take its place.
  leaving: { position: 'absolute', bottom: 0 },
  text: { ...typography.body, lineHeight: scale(22), textAlign: 'center', color: palette.pure },
  darkText: { color: palette.orvaneBlack },
});
