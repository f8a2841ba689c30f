import { StyleSheet, View } from 'react-native';
import { palette } from '@/ui/base/palette';
import {
  homeScreenComponentBottomOffset,
  homeScreenComponentTopOffset,
  scale,
  shadow,
} from '@/ui/base/scale';
import { SkeletonAnimation } from '@/ui/screen/SkeletonAnimation';
import { VelmoraCarouselSkeleton } from '../loyalty/skeletons';

export const OffersCarouselSkeleton = () => <VelmoraCarouselSkeleton cardSize="medium" />;

export const BundleCarouselSkeleton = () => <OffersCarouselSkeleton />;

export const ProjectAdviceSkeleton = () => (
  <View>
    <SkeletonAnimation layout={[[styles.title, styles.rounded]]} containerStyle={styles.titleBox} />
    <SkeletonAnimation
      layout={Array(3).fill([styles.adviceTile, styles.rounded])}
      containerStyle={styles.row}
    />
  </View>
);

export function PerformanceBrandsSkeleton() {
  const card = <SkeletonAnimation layout={[styles.logo]} containerStyle={[styles.card, styles.brand]} />;
  return (
    <View>
      <SkeletonAnimation layout={[styles.title]} containerStyle={[styles.titleBox, styles.brandsTitleBox]} />
      <View style={[styles.row, styles.cards]}>
        {card}
        {card}
        {card}
        {card}
      </View>
    </View>
  );
}

export function AccessoriesSkeleton() {
  const tile = [styles.card, styles.accessory];
  const oneLine = [styles.picture, styles.line];
  const twoLines = [...oneLine, styles.longLine];
  return (
    <View style={[styles.row, styles.cards]}>
      <SkeletonAnimation layout={twoLines} containerStyle={tile} />
      <SkeletonAnimation layout={oneLine} containerStyle={tile} />
      <SkeletonAnimation layout={oneLine} containerStyle={tile} />
      <SkeletonAnimation layout={twoLines} containerStyle={tile} />
    </View>
  );
}

const styles = StyleSheet.create({
  titleBox: { marginTop: scale(16), marginBottom: scale(8), marginLeft: scale(8) },
  title: { width: scale(120), height: scale(24) },
  row: { flexDirection: 'row', paddingLeft: scale(8), overflow: 'hidden' },
  adviceTile: { width: scale(148), height: scale(142), marginRight: scale(12) },
  rounded: { borderRadius: scale(8) },
  // The padding leaves room for the cards' shadows, which the row clips.
  cards: { gap: scale(8), paddingTop: scale(8), paddingBottom: homeScreenComponentBottomOffset },
  card: { alignItems: 'center', borderRadius: scale(8), backgroundColor: palette.pure, ...shadow },
  brandsTitleBox: { marginTop: homeScreenComponentTopOffset, marginBottom: 0 },
  brand: { justifyContent: 'center', width: scale(100), height: scale(100) },
  logo: { width: scale(80), height: scale(40) },
  accessory: { width: scale(108), height: scale(142) },
  picture: { width: scale(80), height: scale(80), marginTop: scale(14) },
  line: { width: scale(56), height: scale(12), marginTop: scale(8) },
  longLine: { width: scale(80), height: scale(12), marginTop: scale(4) },
});
