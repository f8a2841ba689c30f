import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { ProductPriceAsyncState } from '@/core/catalog/ProductPriceAsyncState';
import type { FitmentVehicle } from '@/core/navigation/routeParams';
import { phoneOS } from '@/platform/device/phone';
import { ownSize } from '@/ui/base/ownSize';
import { palette } from '@/ui/base/palette';
import { iosStatusBarHeight, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { CloseButton } from '@/ui/controls/CloseButton';
import { BottomRegularTray } from '@/ui/modals/BottomRegularTray';
import { LoadingIndicator } from '@/ui/screen/LoadingIndicator';
import { useScrollableEyebrow } from '@/ui/screen/useScrollableEyebrow';
import { ProductTitle } from '../common/ProductTitle';
import { MissingProductDetails } from './MissingProductDetails';
import { ProductDetails } from './ProductDetails';

export interface ProductDetailsTrayProps {
  isVisible: boolean;
  hideTray: () => void;
  /** Called when the tray has left the screen. */
  onTrayHide?: () => void;
  item?: ProductWithOldPrice;
  /** The opener is still loading the item. */
  loading?: boolean;
  getPrice: (productId: string) => ProductPriceAsyncState;
  isIncludedInBundlePrice?: boolean;
  fitmentVehicle?: FitmentVehicle;
  allowFitmentManageGarage?: boolean;
}

const stickyHeaderHeight = scale(64);
const reservedTop = scale(84) + (phoneOS === 'ios' ? iosStatusBarHeight : 0) + scale(16);

/** A product's details over another screen: to read, without anything to buy. */
export function ProductDetailsTray({
  isVisible,
  onTrayHide,
  item,
  loading = false,
  ...rest
}: ProductDetailsTrayProps) {
  const maxHeight = useWindowDimensions().height - reservedTop;
  return (
    <BottomRegularTray
      isVisible={isVisible}
      hideTray={rest.hideTray}
      onTrayHide={onTrayHide}
      accessibilityLabel="Product Details"
      wrapContent={false}
    >
      <View style={[styles.panel, { maxHeight }]}>
        {loading && <LoadingIndicator visible style={styles.spinner} />}
        {!loading && (item ? <TrayContent product={item} {...rest} /> : <MissingProductDetails />)}
      </View>
    </BottomRegularTray>
  );
}

interface ContentProps
  extends Omit<ProductDetailsTrayProps, 'isVisible' | 'onTrayHide' | 'item' | 'loading'> {
  product: ProductWithOldPrice;
}

function TrayContent({ product, hideTray, ...rest }: ContentProps) {
  const { isVisible: isNearTop, onScroll } = useScrollableEyebrow({ eyebrowHeight: stickyHeaderHeight });
  const { bottom } = useSafeAreaInsets();
  return (
    // The tray also lies beneath the phone's own buttons.
    <View style={[styles.content, { marginBottom: Math.max(scale(32), bottom) }]}>
      {!isNearTop && (
        <View style={styles.stickyTitle}>
          <ProductTitle product={product} numberOfLines={1} style={styles.title} />
          <CloseButton closePage={hideTray} />
        </View>
      )}
      <ProductDetails
        {...rest}
        product={product}
        showFitment
        showFulfillment={false}
        hideProductRecommendations
        hideBundleAndRecommenderBanners
        onScroll={onScroll}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {
    overflow: 'hidden',
    borderTopLeftRadius: scale(16),
    borderTopRightRadius: scale(16),
    backgroundColor: palette.pure,
  },
  spinner: { ...ownSize, marginVertical: scale(100) },
  content: { flexShrink: 1 },
  // Overlays the column: pushing it down would make the text jump under the shopper's finger.
  stickyTitle: {
    position: 'absolute',
    top: 0,
    right: 0,
    left: 0,
    zIndex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: stickyHeaderHeight,
    paddingLeft: scale(16),
    paddingRight: scale(4),
    borderBottomWidth: 1,
    borderBottomColor: palette.lightGray,
    backgroundColor: palette.pure,
  },
  title: { ...typography.headline, width: scale(291) },
});
