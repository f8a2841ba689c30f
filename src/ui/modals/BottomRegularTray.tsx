import type { ReactNode } from 'react';
import { KeyboardAvoidingView, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { phoneOS } from '@/platform/device/phone';
import { palette } from '../base/palette';
import { backdropOpacity, iosStatusBarHeight, scale } from '../base/scale';
import { getScreenHeight } from '../base/screenUtils';
import { useStyles } from '../base/useStyles';
import { CustomModal } from './CustomModal';
import { NavigateAwayContext } from './navigateAway';
import { TrayHeader } from './TrayHeader';

interface Props {
  isVisible: boolean;
  /** Called for the close button, the backdrop and the back key; must hide the tray. */
  hideTray: () => void;
  /** Called once the tray has closed. */
  onTrayHide?: () => void;
  title?: string;
  /** Names a tray that has no title. */
  accessibilityLabel?: string;
  children?: ReactNode;
  /** When false, the children are rendered without the sheet and the header. */
  wrapContent?: boolean;
  /** Moves the sheet above the keyboard of an iPhone. */
  withKeyboardAvoidingView?: boolean;
  style?: StyleProp<ViewStyle>;
  contentStyle?: StyleProp<ViewStyle>;
  headerStyle?: StyleProp<ViewStyle>;
}

/** A sheet at the bottom of the screen. */
export function BottomRegularTray({
  isVisible,
  hideTray,
  onTrayHide,
  title,
  accessibilityLabel = title,
  children,
  wrapContent = true,
  withKeyboardAvoidingView = false,
  style,
  contentStyle,
  headerStyle,
}: Props) {
  const { styles } = useStyles(createStyles);
  const onNavigateAway = useStableCallback(hideTray);
  const { bottom } = useSafeAreaInsets();
  // The modal also lies beneath the phone's own controls. An iPhone's home indicator fits into the 32 points.
  const paddingBottom = phoneOS === 'ios' ? scale(32) : scale(16) + bottom;
  const avoidsKeyboard = withKeyboardAvoidingView && phoneOS === 'ios';
  const sheet = (
    <View testID="sheet" style={[styles.sheet, { paddingBottom }, !avoidsKeyboard && styles.pinned, style]}>
      <TrayHeader title={title} hideTray={hideTray} style={headerStyle} />
      <View style={[styles.content, contentStyle]}>{children}</View>
    </View>
  );
  return (
    <CustomModal
      isVisible={isVisible}
      accessibilityLabel={accessibilityLabel}
      startsWithName={wrapContent && !!title}
      backdropColor={palette.backdropGray}
      backdropOpacity={backdropOpacity.full}
      onBackdropPress={hideTray}
      onBackButtonPress={hideTray}
      onModalHide={onTrayHide}
      style={styles.modal}
    >
      <NavigateAwayContext value={onNavigateAway}>
        {!wrapContent && children}
        {wrapContent && !avoidsKeyboard && sheet}
        {wrapContent && avoidsKeyboard && (
          <KeyboardAvoidingView behavior="padding">{sheet}</KeyboardAvoidingView>
        )}
      </NavigateAwayContext>
    </CustomModal>
  );
}

// The space that a tray always leaves free at the top of the screen.
const reservedTop = scale(90) + (phoneOS === 'ios' ? iosStatusBarHeight : 0);

const createStyles = () =>
  StyleSheet.create({
    modal: { justifyContent: 'flex-end', margin: 0 },
    sheet: {
      minHeight: scale(100),
      maxHeight: getScreenHeight() - reservedTop - scale(16),
      borderTopLeftRadius: scale(8),
      borderTopRightRadius: scale(8),
      backgroundColor: palette.pure,
    },
    pinned: { position: 'absolute', right: 0, bottom: 0, left: 0 },
    content: { flexShrink: 1, paddingHorizontal: scale(16) },
  });
