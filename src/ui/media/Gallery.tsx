import { useEffect, useMemo, useRef, useState } from 'react';
import { FlatList, type ImageStyle, StyleSheet, useWindowDimensions, View } from 'react-native';
import { palette } from '../base/palette';
import { scale } from '../base/scale';
import { getScreenType, ScreenType } from '../base/screenUtils';
import { Touchable } from '../controls/Touchable';
import { PagedCarousel, type PagedCarouselHandle } from '../display/PagedCarousel';
import { RemoteImage } from '../display/RemoteImage';
import { extractAssetsLabels } from './extractAssetsLabels';
import { isVideo, type MediaAsset } from './isVideo';
import { PlayMark } from './PlayMark';
import { Video } from './Video';

interface Props {
  assets: readonly MediaAsset[];
  selectedAssetIndex: number;
  /** Called when the swiper has moved, whether by a swipe or by a thumbnail. */
  onSelect: (index: number) => void;
  /** Overrides the style of the thumbnails' pictures, whose size depends on the screen by default. */
  thumbnailStyle?: ImageStyle & { width?: number };
  /** How a picture fills its thumbnail. */
  resizeMode?: 'contain' | 'cover';
  /** Called when a thumbnail is pressed. */
  trackSelectedItem?: (index: number) => void;
}

const playIconSize = scale(20);
const thumbnailMargin = scale(5);

/** Pictures and videos, one at a time, above a strip of thumbnails. It expects a margin of 16 on each side. */
export function Gallery({
  assets,
  selectedAssetIndex,
  onSelect,
  thumbnailStyle,
  resizeMode = 'contain',
  trackSelectedItem,
}: Props) {
  const windowWidth = useWindowDimensions().width;
  const isBig = getScreenType(windowWidth) === ScreenType.BIG;
  const size = { width: windowWidth - scale(32), height: scale(isBig ? 300 : 250) };
  const side = scale(isBig ? 100 : 50);
  const labels = useMemo(() => extractAssetsLabels(assets), [assets]);

  const swiper = useRef<PagedCarouselHandle | null>(null);

  const renderAsset = ({ item, index }: { item: MediaAsset; index: number }) =>
    isVideo(item) ? (
      <Video
        video={{ source: item.type, data: item.videoUri, thumbnailUrl: item.thumbnailUrl }}
        videoStarted
        paused
        selected={index === selectedAssetIndex}
        style={size}
        youTubeVideoWidth={size.width}
        youTubeVideoHeight={size.height}
      />
    ) : (
      <RemoteImage
        uri={item.largeImageUrl}
        accessibilityLabel={labels[index]}
        style={[styles.picture, size]}
      />
    );

  return (
    <>
      <View role="group" accessibilityLabel={labels[selectedAssetIndex]} style={styles.stage}>
        <PagedCarousel
          ref={swiper}
          testID="Gallery Swiper"
          data={assets}
          renderItem={renderAsset}
          pageWidth={size.width}
          initialIndex={selectedAssetIndex}
          onIndexChange={onSelect}
        />
      </View>
      {assets.length > 0 && (
        <ThumbnailStrip
          assets={assets}
          labels={labels}
          selectedIndex={selectedAssetIndex}
          width={size.width}
          pictureStyle={{ width: side, height: side, ...thumbnailStyle }}
          resizeMode={resizeMode}
          onPress={(index) => {
            trackSelectedItem?.(index);
            swiper.current?.scrollToIndex(index);
          }}
        />
      )}
    </>
  );
}

interface StripProps extends Pick<Props, 'assets' | 'resizeMode'> {
  labels: string[];
  selectedIndex: number;
  width: number;
  pictureStyle: ImageStyle & { width: number };
  onPress: (index: number) => void;
}

/** Keeps the selected thumbnail in the middle. Reviews can have hundreds, so only those nearby are mounted. */
function ThumbnailStrip({
  assets,
  labels,
  selectedIndex,
  width,
  pictureStyle,
  resizeMode,
  onPress,
}: StripProps) {
  const length = pictureStyle.width + 2 * thumbnailMargin;
  const offset = Math.max(
    0,
    Math.min((selectedIndex + 0.5) * length - width / 2, assets.length * length - width),
  );
  const [initialIndex] = useState(Math.floor(offset / length));

  const list = useRef<FlatList<MediaAsset>>(null);
  useEffect(() => {
    list.current?.scrollToOffset({ offset });
  }, [offset]);

  return (
    <FlatList
      ref={list}
      horizontal
      scrollsToTop={false}
      data={assets}
      keyExtractor={(_, index) => String(index)}
      getItemLayout={(_, index) => ({ index, length, offset: index * length })}
      initialScrollIndex={initialIndex}
      initialNumToRender={Math.ceil(width / length) + 1}
      windowSize={5}
      onContentSizeChange={() => list.current?.scrollToOffset({ offset, animated: false })}
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
      contentContainerStyle={styles.thumbnails}
      renderItem={({ item, index }) => (
        <Touchable
          accessibilityLabel={labels[index]}
          aria-selected={index === selectedIndex}
          onPress={() => onPress(index)}
          style={[styles.thumbnail, index === selectedIndex && styles.selectedThumbnail]}
        >
          <RemoteImage
            uri={item.thumbnailUrl}
            contentFit={resizeMode}
            style={[styles.thumbnailPicture, pictureStyle]}
          />
          {isVideo(item) && <PlayMark size={playIconSize} />}
        </Touchable>
      )}
    />
  );
}

const styles = StyleSheet.create({
  stage: { alignItems: 'center', marginBottom: scale(15) },
  picture: { borderRadius: scale(15), backgroundColor: palette.lightGray },
  strip: { flexGrow: 0, marginBottom: scale(16) },
  thumbnails: { flexGrow: 1, justifyContent: 'center' },
  thumbnail: {
    margin: thumbnailMargin,
    paddingVertical: scale(5),
    borderBottomWidth: scale(2),
    borderBottomColor: palette.pure,
  },
  selectedThumbnail: { borderBottomColor: palette.orvaneYellow },
  thumbnailPicture: { borderRadius: scale(10), backgroundColor: palette.lightGray },
});
