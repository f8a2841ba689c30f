import { useNavigation } from '@react-navigation/native';
import { useCallback, useEffect, useRef } from 'react';
import { StyleSheet, type View } from 'react-native';
import { AccessibilityService } from '../base/AccessibilityService';
import { ChevronLeftIcon, type IconImage } from '../base/icons';
import { scale } from '../base/scale';
import { Icon } from '../controls/Icon';
import { IconButton } from '../controls/IconButton';
import { useActiveRouteName } from './useActiveRouteName';
import { useBackHandler } from './useBackHandler';

export const defaultIconSize = scale(20);

type BackButtonProps = {
  /** Instead of going back one screen. */
  onPress?: () => void;
  Image?: IconImage;
  iconSize?: number;
  /** Android's back key still counts: `onPress` decides about it. */
  disabled?: boolean;
};

/** Goes back, and takes Android's back key to do the same. Screen readers start a screen here. */
export function BackButton({
  onPress,
  Image = ChevronLeftIcon,
  iconSize = defaultIconSize,
  disabled = false,
}: BackButtonProps) {
  const { goBack } = useNavigation();
  const leave = onPress ?? goBack;
  const latestLeave = useRef(leave);
  useEffect(() => {
    latestLeave.current = leave;
  });
  // The same for good: a new one would go before an open tray's, which is to be closed first.
  const onBackKey = useCallback(() => {
    latestLeave.current();
    return true;
  }, []);
  useBackHandler(onBackKey, useActiveRouteName());

  const button = useRef<View>(null);
  useEffect(() => AccessibilityService.focusScreenReader(button), []);
  return (
    <IconButton
      ref={button}
      accessibilityLabel="Go back"
      disabled={disabled}
      onPress={() => leave()}
      Icon={<Icon Image={Image} imageSize={iconSize} />}
      style={backButtonStyles.insets}
    />
  );
}

export const backButtonStyles = StyleSheet.create({
  insets: { paddingVertical: scale(14), paddingHorizontal: scale(10) },
});
