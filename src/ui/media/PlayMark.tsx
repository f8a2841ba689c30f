import { StyleSheet, View } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';
import { palette } from '../base/palette';

/** Marks its parent, a still picture, as a video. */
export function PlayMark({ size }: { size: number }) {
  return (
    <View testID="Play Mark" style={styles.overlay}>
      <Svg aria-hidden width={size} height={size} viewBox="0 0 24 24">
        <Circle cx={12} cy={12} r={11} fill={palette.orvaneVoid} stroke={palette.pure} strokeWidth={1.5} />
        <Path d="M9.5 7.5v9l7.5-4.5z" fill={palette.pure} />
      </Svg>
    </View>
  );
}

const styles = StyleSheet.create({
  overlay: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
});
