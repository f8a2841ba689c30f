import { StyleSheet, View } from 'react-native';
import { ownSize } from '@/ui/base/ownSize';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { Icon } from '@/ui/controls/Icon';
import { inaccessible } from '@/ui/controls/viewUtils';
import { ProgressBar } from '@/ui/display/ProgressBar';
import { NextStepIcon } from '@/ui/icons/rewardIcons';

interface Props {
  steps: number;
  completedSteps: number;
  /** Ascending positions on the scale of `steps`. */
  stepMarkers?: readonly number[];
}

/** A member's progress as a bar, with a pointer at the next marker to reach. */
export function PointsProgress({ steps, completedSteps, stepMarkers = [] }: Props) {
  const nextMarker = stepMarkers.find((marker) => marker > completedSteps);
  return (
    <View {...inaccessible()} style={[styles.container, stepMarkers.length > 0 && styles.withMarkers]}>
      <ProgressBar
        steps={steps}
        completedSteps={Math.min(Math.max(completedSteps, 0), steps)}
        containerStyle={styles.bar}
        baseStyle={styles.track}
        completedStyle={styles.fill}
      >
        {stepMarkers.map((marker) => (
          <View key={marker} style={[styles.marker, { left: `${(marker / steps) * 100}%` }]}>
            <View style={[styles.circle, marker <= completedSteps && styles.reached]} />
            {marker === nextMarker && <Icon Image={NextStepIcon} imageSize={scale(11)} />}
          </View>
        ))}
      </ProgressBar>
    </View>
  );
}

const styles = StyleSheet.create({
  container: { alignSelf: 'stretch', marginVertical: scale(6) },
  withMarkers: { marginBottom: scale(16) },
  bar: { ...ownSize, height: scale(12) },
  track: { height: scale(4), borderRadius: scale(2) },
  fill: { height: scale(8), borderRadius: scale(4) },
  marker: { position: 'absolute', top: 0, alignItems: 'center', gap: scale(4), marginLeft: -scale(12) },
  circle: {
    width: scale(12),
    height: scale(12),
    borderWidth: scale(2),
    borderRadius: scale(6),
    borderColor: palette.lightGray,
    backgroundColor: palette.lightGray,
  },
  reached: { backgroundColor: palette.orvaneYellow },
});
