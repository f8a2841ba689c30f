import { StyleSheet, View } from 'react-native';
import { scale } from '@/ui/base/scale';
import { ScreenType } from '@/ui/base/screenUtils';
import { useStyles } from '@/ui/base/useStyles';
import { SkeletonAnimation } from '@/ui/screen/SkeletonAnimation';

export function RecommendationSpotSkeleton() {
  const { styles, screenType } = useStyles(constructStyles);
  const cards = Array.from({ length: screenType === ScreenType.BIG ? 3 : 2 }, () => styles.card);
  return (
    <View accessible role="progressbar" accessibilityLabel="Loading recommendations">
      <SkeletonAnimation layout={[styles.heading]} />
      <SkeletonAnimation layout={cards} containerStyle={styles.row} />
    </View>
  );
}

const constructStyles = () =>
  StyleSheet.create({
    heading: {
      width: scale(120),
      height: scale(24),
      marginTop: scale(16),
      marginBottom: scale(8),
      marginLeft: scale(8),
      borderRadius: scale(4),
    },
    row: { flexDirection: 'row', gap: scale(8), marginLeft: scale(8), overflow: 'hidden' },
    card: { width: scale(270), height: scale(118), borderRadius: scale(4) },
  });
