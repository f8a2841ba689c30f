import { type ReactNode, useCallback, useEffect, useRef, useState } from 'react';
import { Animated, Platform, StatusBar, StyleSheet, useWindowDimensions, View } from 'react-native';
import { phoneOS } from '@/platform/phone';
import { AccessibilityService } from '@/ui/base/AccessibilityService';
import { FontWeight } from '@/ui/base/fontFaces';
import { CloseIcon } from '@/ui/base/icons';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { footerHeight, generateHitSlop, scale } from '@/ui/base/scale';
import { scaleFont } from '@/ui/base/scaleFont';
import { Icon } from '@/ui/controls/Icon';
import { IconButton } from '@/ui/controls/IconButton';
import { inaccessible } from '@/ui/controls/viewUtils';
import { useActiveRouteName } from '@/ui/screen/useActiveRouteName';
import { useBackHandler } from '@/ui/screen/useBackHandler';

type BottomTabTrayProps = {
  isVisible: boolean;
  hideTray: () => void;
  title: string;
  /** The tray's name for screen readers. */
  accessibilityLabel: string;
  children: ReactNode;
};

/** A sheet that slides up from behind the tab bar, which stays in use. */
export function BottomTabTray({
  isVisible,
  hideTray,
  title,
  accessibilityLabel,
  children,
}: BottomTabTrayProps) {
  const { height } = useWindowDimensions();
  const [progress] = useState(() => new Animated.Value(0));
  const titleRef = useRef<View>(null);
  const [isDrawn, setIsDrawn] = useState(isVisible);
  if (isVisible && !isDrawn) setIsDrawn(true);

  useEffect(() => {
    if (!isDrawn) return;
    const run = Animated.timing(progress, {
      toValue: isVisible ? 1 : 0,
      duration: 300,
      useNativeDriver: Platform.OS !== 'web',
    });
    run.start(({ finished }) => {
      if (!finished) return;
      if (!isVisible) setIsDrawn(false);
      else if (phoneOS === 'android') AccessibilityService.focusScreenReader(titleRef);
    });
    return () => run.stop();
  }, [isVisible, isDrawn, progress]);

  // Made anew with the tray's state, so that an open tray is asked before the screen's back button.
  const onBackKey = useCallback(() => {
    if (isVisible) hideTray();
    return isVisible;
  }, [isVisible, hideTray]);
  useBackHandler(onBackKey, useActiveRouteName());

  const translateY = progress.interpolate({ inputRange: [0, 1], outputRange: [height, 0] });
  return (
    <View
      style={[styles.layer, !isVisible && styles.leaving, !isDrawn && styles.gone]}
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
      <Animated.View style={[styles.tray, { transform: [{ translateY }] }]}>
        <View style={styles.header}>
          <View
            ref={titleRef}
            accessible
            accessibilityLabel={`${accessibilityLabel} Tray - ${title}`}
            accessibilityRole="header"
            style={styles.title}
          >
            <ScaledText numberOfLines={1} style={styles.titleText}>
              {title}
            </ScaledText>
          </View>
          <IconButton
            accessibilityLabel="Close Tray"
            onPress={hideTray}
            hitSlop={generateHitSlop(scale(10))}
            Icon={<Icon Image={CloseIcon} imageSize={scale(12)} />}
            style={styles.close}
          />
        </View>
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
    // The tray's end stays hidden behind the bar.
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
    borderTopLeftRadius: scale(16),
    borderTopRightRadius: scale(16),
    backgroundColor: palette.pure,
  },
  header: { flexDirection: 'row', alignItems: 'center', padding: scale(16), paddingBottom: scale(8) },
  title: { flex: 1 },
  titleText: {
    fontSize: scaleFont(24),
    fontWeight: FontWeight.Demi,
    lineHeight: scale(32),
    color: palette.orvaneBlack,
  },
  close: { padding: scale(8) },
});
