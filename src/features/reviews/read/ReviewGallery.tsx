import { useEffect, useMemo, useState } from 'react';
import { StyleSheet } from 'react-native';
import { WebsiteUrlBuilder } from '@/core/catalog/WebsiteUrlBuilder';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { wunderkind } from '@/platform/vendors/wunderkind';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Stars } from '@/ui/display/Stars';
import { Gallery } from '@/ui/media/Gallery';
import { useScreenFocusEffect } from '@/ui/screen/useScreenFocusEffect';
import { TitledScreen } from '../common/TitledScreen';
import { preloadReviewAssets, transformMediaForGallery } from './reviewMedia';
import { starSize } from './reviewStyles';

/** On each side of the picture that is shown. A product can have hundreds. */
const PRELOADED_NEIGHBOURS = 2;

const trackView = () => wunderkind.trackScreenViewEvent(WebsiteUrlBuilder.homeUrl, 'GALLERY');

/** The pictures and videos of reviews, each under the title and the stars of its review. */
export function ReviewGallery() {
  const { media, assetIndex } = useRouteParams('ReviewGallery');
  const [selectedIndex, setSelectedIndex] = useState(assetIndex);
  const assets = useMemo(() => transformMediaForGallery(media), [media]);
  useEffect(() => {
    const first = Math.max(0, selectedIndex - PRELOADED_NEIGHBOURS);
    preloadReviewAssets(assets.slice(first, selectedIndex + PRELOADED_NEIGHBOURS + 1));
  }, [assets, selectedIndex]);
  useScreenFocusEffect(trackView);

  const { headline, rating } = media[selectedIndex] ?? {};
  return (
    <TitledScreen withScrollView title="Images & Videos">
      {!!headline && (
        <ScaledText numberOfLines={1} style={typography.bodyDemi}>
          {headline}
        </ScaledText>
      )}
      {!!rating && <Stars rating={rating} starSize={starSize} containerStyle={styles.stars} />}
      <Gallery
        assets={assets}
        selectedAssetIndex={selectedIndex}
        onSelect={setSelectedIndex}
        thumbnailStyle={styles.thumbnail}
        resizeMode="cover"
      />
    </TitledScreen>
  );
}

const styles = StyleSheet.create({
  stars: { marginBottom: scale(8) },
  thumbnail: { width: scale(65), height: scale(65) },
});
