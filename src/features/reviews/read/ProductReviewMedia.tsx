import type { ReviewMedia } from '@client/contract/catalog/review';
import { StyleSheet, View } from 'react-native';
import { Routes } from '@/core/navigation/Routes';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Touchable } from '@/ui/controls/Touchable';
import { RemoteImage } from '@/ui/display/RemoteImage';
import { AddCircleOutlinedIcon } from '@/ui/icons/reviewIcons';
import { PlayMark } from '@/ui/media/PlayMark';
import { useNavigateAway } from '@/ui/modals/navigateAway';

const showMoreIndex = 3;
const tileSize = scale(80);
const iconSize = scale(20);

export function useOpenGallery(media: ReviewMedia[]) {
  const navigateAway = useNavigateAway();
  return (assetIndex: number) => navigateAway(Routes.ReviewGallery({ media, assetIndex }));
}

/** A strip of up to four tiles, each of which opens the gallery with all of `media`. */
export function ProductReviewMedia({ media }: { media: ReviewMedia[] }) {
  const openGallery = useOpenGallery(media);
  if (media.length === 0) return null;
  return (
    <View style={styles.strip}>
      {media.slice(0, showMoreIndex + 1).map(({ id, type, thumbnails }, index) => {
        const isShowMore = index === showMoreIndex;
        const label = `Review ${type === 'video' ? 'video' : 'image'} ${index + 1}`;
        return (
          <Touchable
            key={id}
            accessibilityLabel={isShowMore ? 'Show More' : label}
            onPress={() => openGallery(index)}
            style={[styles.tile, isShowMore && styles.showMoreTile]}
          >
            <RemoteImage
              uri={thumbnails.medium}
              contentFit="cover"
              style={[StyleSheet.absoluteFill, isShowMore && styles.dimmed]}
            />
            {isShowMore ? <ShowMore /> : type === 'video' && <PlayMark size={iconSize} />}
          </Touchable>
        );
      })}
    </View>
  );
}

const ShowMore = () => (
  <View style={styles.showMore}>
    <AddCircleOutlinedIcon width={iconSize} height={iconSize} />
    <ScaledText maxFontSizeScaleFactor={1} style={styles.showMoreLabel}>
      Show More
    </ScaledText>
  </View>
);

const styles = StyleSheet.create({
  strip: { flexDirection: 'row', gap: scale(8) },
  tile: {
    // Four tiles are wider than a small phone.
    flexShrink: 1,
    width: tileSize,
    height: tileSize,
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: scale(10),
    backgroundColor: palette.lightGray,
  },
  showMoreTile: { backgroundColor: palette.orvaneVoid },
  dimmed: { opacity: 0.5 },
  showMore: { alignItems: 'center', gap: scale(4) },
  showMoreLabel: { ...typography.captionDemi, textAlign: 'center', color: palette.pure },
});
