import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { WebsiteUrlBuilder } from '@/core/catalog/WebsiteUrlBuilder';
import { useRouteParams } from '@/core/navigation/useRouteParams';
import { wunderkind } from '@/platform/vendors/wunderkind';
import { palette } from '@/ui/base/palette';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Gallery } from '@/ui/media/Gallery';
import { CustomHeader } from '@/ui/screen/CustomHeader';
import { ScreenLayout } from '@/ui/screen/ScreenLayout';
import { useScreenFocusEffect } from '@/ui/screen/useScreenFocusEffect';
import { ProductTitle } from '../common/ProductTitle';
import { useProductAssets } from '../common/useProductAssets';

const trackScreenView = () => {
  wunderkind.trackScreenViewEvent(WebsiteUrlBuilder.homeUrl, 'GALLERY');
};

const trackSelectedItem = (index: number) =>
  AnalyticsService.trackGAEvent({
    category: EventCategory.ProductDetail,
    action: 'image gallery',
    label: `slot ${index + 1}`,
  });

/** The screen that shows a product's pictures and videos at full width. */
export function ProductGallery() {
  const { product, assetIndex = 0 } = useRouteParams('ProductGallery');
  const { data: assets = [] } = useProductAssets(product);
  const [selectedIndex, setSelectedIndex] = useState(assetIndex);
  useScreenFocusEffect(trackScreenView);
  return (
    <ScreenLayout
      withScrollView
      header={<CustomHeader title="Gallery" centerTitle />}
      style={{ container: styles.screen, scrollViewContent: styles.content }}
    >
      <ProductTitle product={product} numberOfLines={2} style={styles.title} />
      <Gallery
        // Videos may arrive after the pictures. The swiper then starts over at the one that was chosen.
        key={String(assetIndex < assets.length)}
        assets={assets}
        selectedAssetIndex={Math.min(selectedIndex, assets.length - 1)}
        onSelect={setSelectedIndex}
        trackSelectedItem={trackSelectedItem}
      />
    </ScreenLayout>
  );
}

const styles = StyleSheet.create({
  screen: { backgroundColor: palette.pure },
  content: { padding: scale(16) },
  title: { ...typography.caption, marginBottom: scale(15) },
});
