import { useEffect, useState } from 'react';
import { AccessibilityInfo, Animated, Platform, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { BehaviorSubject } from 'rxjs';
import { useBehaviorSubject } from '@/core/streams/useBehaviorSubject';
import { TOAST_FADE, type Toast, toasts$ } from '@/core/toasts/Toast';
import { phoneOS } from '@/platform/device/phone';
import { palette } from '../base/palette';
import { ScaledText } from '../base/ScaledText';
import { cardShadow, footerHeight, scale } from '../base/scale';
import { typography } from '../base/typography';

const hosts$ = new BehaviorSubject<readonly object[]>([]);

// What has come up in one host is not to come up again in the next.
const drawn = new WeakSet<Toast>();

/**
 * Draws the toasts over what stands before it. A modal covers the app's own host, so each modal has one; the newest
 * draws.
 */
export function ToastHost() {
  const [me] = useState(() => ({}));
  useEffect(() => {
    hosts$.next([...hosts$.value, me]);
    return () => hosts$.next(hosts$.value.filter((host) => host !== me));
  }, [me]);
  const isNewest = useBehaviorSubject(hosts$).at(-1) === me;
  const toasts = useBehaviorSubject(toasts$);
  const { bottom } = useSafeAreaInsets();
  if (!isNewest || toasts.size === 0) return null;
  return (
    // Above the tab bar and the footers, which stay in use.
    <View style={[styles.host, { bottom: bottom + footerHeight + scale(8) }]}>
      {[...toasts].map(
        ([toast, phase]) =>
          phase !== 'waiting' && <ToastBox key={toast.id} toast={toast} isLeaving={phase === 'leaving'} />,
      )}
    </View>
  );
}

function ToastBox({ toast, isLeaving }: { toast: Toast; isLeaving: boolean }) {
  const { message, options } = toast;
  const [progress] = useState(() => new Animated.Value(drawn.has(toast) ? 1 : 0));
  useEffect(() => {
    const run = Animated.timing(progress, {
      toValue: isLeaving ? 0 : 1,
      duration: TOAST_FADE,
      useNativeDriver: Platform.OS !== 'web',
    });
    run.start();
    return () => run.stop();
  }, [isLeaving, progress]);
  useEffect(() => {
    // The others read out what appears in a live region.
    if (phoneOS === 'ios' && !drawn.has(toast)) AccessibilityInfo.announceForAccessibility(toast.message);
    drawn.add(toast);
  }, [toast]);
  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [scale(16), 0] });
  return (
    <Animated.View
      accessible
      role="alert"
      aria-live="polite"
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
  // Its place belongs to the next one.
  leaving: { position: 'absolute', bottom: 0 },
  text: { ...typography.body, lineHeight: scale(22), textAlign: 'center', color: palette.pure },
  darkText: { color: palette.orvaneBlack },
});
