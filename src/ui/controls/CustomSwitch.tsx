import { useEffect, useState } from 'react';
import { Animated, Platform, Pressable, StyleSheet } from 'react-native';
import { palette } from '../base/palette';
import { castShadow, scale } from '../base/scale';
import { reachableRole } from './reachableRole';

const circleSize = scale(28);
const barHeight = scale(32);
const barWidth = scale(52);
/** The gap between the knob and either end of the track. */
const switchBy = scale(2.6);
/** How long the knob waits for the owner to pass the new `value`, in milliseconds. */
const GRACE_PERIOD = 500;

interface Props {
  value?: boolean;
  onValueChange?: (value: boolean) => void;
  checkedColor?: string;
  uncheckedColor?: string;
  /** Names the switch for screen readers, which treat the text beside it as a separate element. */
  accessibilityLabel?: string;
}

/**
 * An on/off switch. Its knob moves at once, and slides back unless `value` follows shortly. An owner that saves over
 * the network sets `value` first and restores it on failure.
 */
export function CustomSwitch({
  value = false,
  onValueChange,
  checkedColor = palette.orvaneYellow,
  uncheckedColor = palette.lightGray,
  accessibilityLabel,
}: Props) {
  const [requested, setRequested] = useState<boolean | undefined>(undefined);
  if (requested === value) setRequested(undefined);
  const isOn = requested ?? value;
  const [position] = useState(() => new Animated.Value(value ? 1 : 0));

  useEffect(() => {
    if (requested === undefined) return;
    const timer = setTimeout(() => setRequested(undefined), GRACE_PERIOD);
    return () => clearTimeout(timer);
  }, [requested]);
  useEffect(() => {
    const slide = Animated.timing(position, {
      toValue: isOn ? 1 : 0,
      duration: 160,
      useNativeDriver: Platform.OS !== 'web',
    });
    slide.start();
    return () => slide.stop();
  }, [isOn, position]);

  const toggle = () => {
    setRequested(!isOn);
    onValueChange?.(!isOn);
  };
  const translateX = position.interpolate({
    inputRange: [0, 1],
    outputRange: [switchBy, barWidth - circleSize - switchBy],
  });
  return (
    <Pressable
      {...reachableRole('checkbox')}
      accessibilityLabel={accessibilityLabel}
      aria-checked={value}
      onPress={toggle}
      style={[styles.bar, { backgroundColor: isOn ? checkedColor : uncheckedColor }]}
    >
      <Animated.View style={[styles.circle, { transform: [{ translateX }] }]} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  bar: { justifyContent: 'center', width: barWidth, height: barHeight, borderRadius: barHeight / 2 },
  circle: {
    width: circleSize,
    height: circleSize,
    borderRadius: circleSize / 2,
    backgroundColor: palette.pure,
    ...castShadow({ elevation: 2, offsetY: 0, radius: 2, color: palette.orvaneBlack }),
  },
});
