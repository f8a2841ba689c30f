import { StyleSheet, View } from 'react-native';
import { scale } from '@/ui/base/scale';
import { ScreenType } from '@/ui/base/screenUtils';
import { type StyleSetting, useStyles } from '@/ui/base/useStyles';
import { SkeletonAnimation } from '@/ui/screen/SkeletonAnimation';
import { cardFrame, getContainerMinHeight } from './HomeCard.styles';

export function HomeCardSkeleton() {
  const { styles } = useStyles(constructStyles);
  return (
    <View testID="home_card_skeleton" style={styles.card}>
      <SkeletonAnimation layout={[styles.icon]} />
      <SkeletonAnimation layout={[styles.title, styles.subtitle]} />
    </View>
  );
}

function constructStyles({ fontSizeScaleFactor, screenType }: StyleSetting) {
  const isBig = screenType === ScreenType.BIG;
  return StyleSheet.create({
    card: { ...cardFrame, height: getContainerMinHeight(fontSizeScaleFactor) },
    icon: { width: scale(44), height: scale(44), marginHorizontal: scale(4), borderRadius: scale(22) },
    title: {
      width: scale(isBig ? 250 : 112),
      height: scale(20),
      marginTop: scale(4, fontSizeScaleFactor),
      marginBottom: scale(6, fontSizeScaleFactor),
    },
    subtitle: { width: scale(isBig ? 350 : 160), height: scale(16), marginBottom: scale(4) },
  });
}
