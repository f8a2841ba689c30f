import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { phoneOS } from '@/platform/device/phone';
import { palette } from '../base/palette';
import { castShadow, generateHitSlop, scale } from '../base/scale';
import { PhoneShareIcon } from '../icons/commonIcons';
import { Icon } from './Icon';
import { IconButton } from './IconButton';

/** For what is laid out around the button. */
export const shareIconSize = scale(phoneOS === 'ios' ? 26 : 22);

type ShareIconProps = {
  onPress: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  disabled?: boolean;
  /** Lifts the circle off what lies beneath it, a picture for example. */
  circleContainer?: boolean;
  iconSize?: number;
  /** For headers, whose other icons are black. */
  blackIcon?: boolean;
};

/** Lets the user send others a link to what they see: `ShareService` does it. */
export function ShareIcon({
  onPress,
  containerStyle,
  disabled = false,
  circleContainer = false,
  iconSize = shareIconSize,
  blackIcon = false,
}: ShareIconProps) {
  const color = blackIcon ? palette.orvaneVoid : palette.mediumVoid;
  return (
    <View style={[styles.circle, circleContainer && styles.lifted, containerStyle]}>
      <IconButton
        onPress={onPress}
        disabled={disabled}
        accessibilityLabel="Share"
        hitSlop={generateHitSlop(scale(20))}
        Icon={<Icon Image={PhoneShareIcon} imageSize={iconSize} color={color} />}
      />
    </View>
  );
}

const size = scale(44);

const styles = StyleSheet.create({
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    width: size,
    height: size,
    borderRadius: size / 2,
    backgroundColor: palette.pure,
  },
  lifted: castShadow({ elevation: 4, offsetY: 4, radius: 3, opacity: 0.2 }),
});
