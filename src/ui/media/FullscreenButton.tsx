import { StyleSheet } from 'react-native';
import { palette } from '../base/palette';
import { scale } from '../base/scale';
import { Icon } from '../controls/Icon';
import { IconButton } from '../controls/IconButton';
import { EnterFullscreenIcon, ExitFullscreenIcon } from '../icons/contentIcons';

interface Props {
  isFullScreen?: boolean;
  disabled?: boolean;
  onPress: () => void;
}

/** The full-screen control in the top right corner of a video on Android. */
export const FullscreenButton = ({ isFullScreen = false, disabled = false, onPress }: Props) => (
  <IconButton
    accessibilityLabel={isFullScreen ? 'Exit Full Screen' : 'Enter Full Screen'}
    Icon={<Icon Image={isFullScreen ? ExitFullscreenIcon : EnterFullscreenIcon} imageSize={scale(18)} />}
    disabled={disabled}
    onPress={onPress}
    style={[styles.button, disabled && styles.disabled]}
  />
);

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    top: scale(8),
    right: scale(8),
    width: scale(40),
    height: scale(40),
    borderRadius: scale(20),
    backgroundColor: palette.backdropBlack,
  },
  disabled: { opacity: 0.4 },
});
