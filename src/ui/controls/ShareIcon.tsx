import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { phoneOS } from '@/platform/device/phone';
import { palette } from '../base/palette';
import { castShadow, generateHitSlop, scale } from '../base/scale';
import { PhoneShareIcon } from '../icons/commonIcons';
import { Icon } from './Icon';
import { IconButton } from './IconButton';

/** For laying out elements around the button. */
export const shareIconSize = scale(phoneOS === 'ios' ? 26 : 22);

interface Props {
  onPress: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  disabled?: boolean;
  /** Adds a shadow that sets the circle off from its background, such as a picture. */
  circleContainer?: boolean;
  iconSize?: number;
  /** For headers, whose other icons are black. */
  blackIcon?: boolean;
}

/** The button for sharing a link to the current content through `ShareService`. */
export function ShareIcon({
  onPress,
  containerStyle,
  disabled = false,
  circleContainer = false,
  iconSize = shareIconSize,
  blackIcon = false,
}: Props) {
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
