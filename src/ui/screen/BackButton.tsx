import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { StyleSheet, type View } from 'react-native';
import { expectAnotherTap } from '@/core/navigation/strayTaps';
import { useStableCallback } from '@/core/streams/useStableCallback';
import { AccessibilityService } from '../base/AccessibilityService';
import { scale } from '../base/scale';
import { Icon } from '../controls/Icon';
import { IconButton } from '../controls/IconButton';
import { ChevronLeftIcon } from '../icons/commonIcons';
import type { IconImage } from '../icons/drawIcon';
import { useBackHandler } from './useBackHandler';

export const defaultIconSize = scale(20);

interface Props {
  /** Replaces going back one screen. */
  onPress?: () => void;
  Image?: IconImage;
  iconSize?: number;
  /** Doesn't disable Android's back key: `onPress` must handle that case. */
  disabled?: boolean;
}

/** Goes back, also on Android's back key. A screen reader's focus starts here. */
export function BackButton({
  onPress,
  Image = ChevronLeftIcon,
  iconSize = defaultIconSize,
  disabled = false,
}: Props) {
  const { goBack } = useNavigation();
  // A new handler would register ahead of an open tray's, which must close first.
  const leave = useStableCallback(() => {
    expectAnotherTap();
    (onPress ?? goBack)();
    return true;
  });
  useBackHandler(leave);

  const button = useRef<View>(null);
  useEffect(() => AccessibilityService.focusScreenReader(button), []);
  return (
    <IconButton
      ref={button}
      accessibilityLabel="Go back"
      disabled={disabled}
      onPress={leave}
      Icon={<Icon Image={Image} imageSize={iconSize} />}
      style={backButtonStyles.insets}
    />
  );
}

export const backButtonStyles = StyleSheet.create({
  insets: { paddingVertical: scale(14), paddingHorizontal: scale(10) },
});
