import { StyleSheet } from 'react-native';
import { scale } from '@/ui/base/scale';
import { ScreenType } from '@/ui/base/screenUtils';
import { useStyles } from '@/ui/base/useStyles';
import { SkeletonAnimation } from '@/ui/screen/SkeletonAnimation';

/** The placeholder of the category pills: a row of circles, each above a bar. */
export function HomeSearchSkeleton() {
  const { styles, screenType } = useStyles(createStyles);
  const pills = Array.from({ length: screenType === ScreenType.BIG ? 7 : 5 }, () => [
    styles.circle,
    styles.bar,
  ]);
  return <SkeletonAnimation layout={pills.flat()} containerStyle={styles.row} />;
}

function createStyles({ screenType }: { screenType: ScreenType }) {
  const size = scale(70);
  const gap = scale(screenType === ScreenType.BIG ? 46 : 14);
  return StyleSheet.create({
    // Only one circle and its bar fit the height, so each pair wraps into a column of its own.
    row: {
      flexWrap: 'wrap',
      alignContent: 'flex-start',
      columnGap: gap,
      height: scale(90),
      paddingLeft: scale(14) + gap / 2,
      overflow: 'hidden',
    },
    circle: { width: size, height: size, borderRadius: size / 2 },
    bar: { width: size, height: scale(10), marginTop: scale(7) },
  });
}
