import { type ComponentRef, type ReactNode, useCallback, useEffect, useRef, useState } from 'react';
import { Animated, Platform, StatusBar, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { phoneOS } from '@/platform/device/phone';
import { AccessibilityService } from '@/ui/base/AccessibilityService';
import { palette } from '@/ui/base/palette';
import type { ScaledText } from '@/ui/base/ScaledText';
import { footerHeight, scale } from '@/ui/base/scale';
import { inaccessible } from '@/ui/controls/viewUtils';
import { TrayHeader } from '@/ui/modals/TrayHeader';
import { useBackHandler } from '@/ui/screen/useBackHandler';

interface Props {
  isVisible: boolean;
  hideTray: () => void;
  title: string;
  /** The tray's name for screen readers. */
  accessibilityLabel: string;
  children: ReactNode;
}

/** A sheet that slides up from behind the tab bar, which stays usable. */
export function BottomTabTray({ isVisible, hideTray, title, accessibilityLabel, children }: Props) {
  const { height } = useWindowDimensions();
  const { top } = useSafeAreaInsets();
  const [progress] = useState(() => new Animated.Value(0));
  const titleRef = useRef<ComponentRef<typeof ScaledText>>(null);
  const [isRendered, setIsRendered] = useState(isVisible);
  if (isVisible && !isRendered) setIsRendered(true);

  useEffect(() => {
    if (!isRendered) return;
    const run = Animated.timing(progress, {
      toValue: isVisible ? 1 : 0,
      duration: 300,
      useNativeDriver: Platform.OS !== 'web',
    });
    run.start(({ finished }) => {
      if (!finished) return;
      if (!isVisible) setIsRendered(false);
      else AccessibilityService.focusScreenReader(titleRef);
    });
    return () => run.stop();
  }, [isVisible, isRendered, progress]);

  // Recreated when the tray's state changes, so that an open tray handles the back key before the screen
  // does.
  const onBackKey = useCallback(() => {
    if (isVisible) hideTray();
    return isVisible;
  }, [isVisible, hideTray]);
  useBackHandler(onBackKey);

  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [height, 0] });
  return (
    <View
      // VoiceOver's gesture for "back".
      onAccessibilityEscape={hideTray}
      style={[styles.layer, !isVisible && styles.leaving, !isRendered && styles.gone]}
      {...(!isVisible && inaccessible())}
    >
      {isVisible && phoneOS === 'android' && <StatusBar backgroundColor={palette.backdropGray} />}
      <Animated.View style={[StyleSheet.absoluteFill, styles.backdrop, { opacity: progress }]}>
        {/* A touchable would take the keyboard's focus. */}
        <View
          testID="tray-backdrop"
          onStartShouldSetResponder={() => true}
          onResponderRelease={hideTray}
          style={StyleSheet.absoluteFill}
        />
      </Animated.View>
      <Animated.View style={[styles.tray, { marginTop: top, transform: [{ translateY }] }]}>
        <TrayHeader
          title={title}
          titleRef={titleRef}
          accessibilityLabel={`${accessibilityLabel} Tray - ${title}`}
          hideTray={hideTray}
        />
        {children}
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: {
    position: 'absolute',
    top: 0,
    right: 0,
    // The tray's bottom edge stays hidden behind the bar.
    bottom: footerHeight - scale(2),
    left: 0,
    zIndex: 1,
    justifyContent: 'flex-end',
    overflow: 'hidden',
  },
  leaving: { pointerEvents: 'none' },
  gone: { display: 'none' },
  backdrop: { backgroundColor: palette.backdropGray },
  tray: {
    minHeight: scale(100),
    maxHeight: scale(548),
    // In a split screen there is less room.
    flexShrink: 1,
    borderTopLeftRadius: scale(8),
    borderTopRightRadius: scale(8),
    backgroundColor: palette.pure,
  },
});
