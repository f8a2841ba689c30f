import { memo, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { scale } from '@/ui/base/scale';
import { TextButton } from '@/ui/controls/TextButton';
import { PagedCarousel } from '@/ui/display/PagedCarousel';
import { RemoteImage } from '@/ui/display/RemoteImage';
import { ProductImagePlaceholderIcon } from '@/ui/icons/productCardIcons';
import { extractAssetsLabels } from '@/ui/media/extractAssetsLabels';
import { isVideo, type MediaAsset } from '@/ui/media/isVideo';
import { PlayMark } from '@/ui/media/PlayMark';

export const imageSize = scale(192);
const playIconSize = scale(24);

interface Props {
  assets: readonly MediaAsset[];
  onItemClick: (index: number) => void;
}

/** A product's pictures and video stills, one page each. */
export const ProductDetailsCarousel = memo(function ProductDetailsCarousel({ assets, onItemClick }: Props) {
  const labels = useMemo(() => extractAssetsLabels(assets), [assets]);
  return (
    <PagedCarousel
      data={assets}
      getIndicatorLabel={(_, index) => `Select ${labels[index]}`}
      renderItem={({ item, index }) => (
        <TextButton accessibilityLabel={labels[index]} onPress={() => onItemClick(index)} style={styles.page}>
          <View>
            <RemoteImage
              uri={isVideo(item) ? item.thumbnailUrl : item.largeImageUrl}
              placeholder={<ProductImagePlaceholderIcon width={imageSize} height={imageSize} />}
              style={styles.picture}
            />
            {isVideo(item) && <PlayMark size={playIconSize} />}
          </View>
        </TextButton>
      )}
    />
  );
});

const styles = StyleSheet.create({
  page: { alignItems: 'center', paddingVertical: scale(24) },
  picture: { width: imageSize, height: imageSize },
});
