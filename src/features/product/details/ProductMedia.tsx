import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import { memo, useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { Routes } from '@/core/navigation/Routes';
import { scale } from '@/ui/base/scale';
import { ProductImagePlaceholderIcon } from '@/ui/icons/productCardIcons';
import { useNavigateAway } from '@/ui/modals/navigateAway';
import { LoadingIndicator } from '@/ui/screen/LoadingIndicator';
import { useProductAssets } from '../common/useProductAssets';
import { imageSize, ProductDetailsCarousel } from '../media/ProductDetailsCarousel';

interface Props {
  product: ProductWithOldPrice;
}

/** The top of the details: the product's media, which open the gallery. It is as tall while it loads as afterwards. */
export const ProductMedia = memo(function ProductMedia({ product }: Props) {
  const { data: assets = [], loading } = useProductAssets(product);
  const navigateAway = useNavigateAway();
  const openGallery = useCallback(
    (assetIndex: number) => {
      AnalyticsService.trackGAEvent({
        category: EventCategory.ProductDetail,
        action: 'view image',
        label: 'click',
      });
      navigateAway(Routes.ProductGallery({ product, assetIndex }));
    },
    [product, navigateAway],
  );
  return (
    <View style={styles.box}>
      {loading && <LoadingIndicator visible />}
      {assets.length > 0 && <ProductDetailsCarousel assets={assets} onItemClick={openGallery} />}
      {!loading && assets.length === 0 && (
        <View testID="Product Image Placeholder">
          <ProductImagePlaceholderIcon width={imageSize} height={imageSize} />
        </View>
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  box: { alignItems: 'center', justifyContent: 'center', minHeight: scale(268) },
});
