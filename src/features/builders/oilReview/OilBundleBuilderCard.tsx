import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { useSelector } from 'react-redux';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import type { FitmentVehicle, OilBundleItem } from '@/core/navigation/routeParams';
import { getIsGarageEmpty } from '@/core/store/garage';
import { CombinedPartNumberAndRating } from '@/features/product/card/CombinedPartNumberAndRating';
import { WarrantyLink } from '@/features/product/card/WarrantyLink';
import { describeProduct } from '@/features/product/common/describeProduct';
import { ProductFitment } from '@/features/product/fitment/ProductFitment';
import type { ACESFitmentState } from '@/features/product/fitment/useACESFitment';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { cardShadow, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { Touchable } from '@/ui/controls/Touchable';
import { RemoteImage } from '@/ui/display/RemoteImage';
import { ProductImagePlaceholderIcon } from '@/ui/icons/productCardIcons';
import { reviewList } from './reviewList';

type Product = OilBundleItem['product'];

interface Props {
  product: Product;
  showFitment?: boolean;
  fitmentVehicle?: FitmentVehicle;
  getACESFitment?: (product: Product) => ACESFitmentState;
  fitmentVehicleSpecLink?: string;
  /** Replaces opening the details screen. */
  showMoreDetails?: () => void;
  productNameStyle?: StyleProp<TextStyle>;
}

const imageSize = scale(112);

/** A product of the bundle under review, without price or fulfillment. */
export function OilBundleBuilderCard({
  product,
  showFitment = false,
  fitmentVehicle,
  getACESFitment,
  fitmentVehicleSpecLink,
  showMoreDetails,
  productNameStyle,
}: Props) {
  const isGarageEmpty = useSelector(getIsGarageEmpty);
  const openDetails = () => {
    AnalyticsService.trackSelectItem({ ...reviewList, ...describeProduct(product) });
    if (showMoreDetails) showMoreDetails();
    else openDetailsScreen(product.id, fitmentVehicle);
  };
  return (
    <View style={styles.card}>
      {/* Not an element of its own, so that a screen reader reaches the name and the warranty link one by one. */}
      <Touchable accessible={false} focusable={false} onPress={openDetails} style={styles.row}>
        <RemoteImage
          uri={product.thumbnail}
          placeholder={<ProductImagePlaceholderIcon width={imageSize} height={imageSize} />}
          style={styles.image}
        />
        <View style={styles.texts}>
          <ScaledText
            accessibilityRole="button"
            onPress={openDetails}
            style={[typography.bodyDemi, productNameStyle]}
          >
            {product.productName}
          </ScaledText>
          <CombinedPartNumberAndRating
            rating={product.reviewAverageScore}
            reviewsCount={product.reviewsCount}
            partNumber={product.partNumber}
          />
          {!!product.warrantyDetails && <WarrantyLink warrantyDetails={product.warrantyDetails} />}
        </View>
      </Touchable>
      {showFitment && !!product.fitmentStatus && (
        <ProductFitment
          isGarageEmpty={isGarageEmpty}
          fitmentVehicle={fitmentVehicle}
          fitmentVehicleSpecLink={fitmentVehicleSpecLink}
          legacyFitmentStatus={product.fitmentStatus}
          fitmentDescriptions={product.fitmentApplicationDescriptions}
          isFitted={product.isFitted}
          ACESFitment={getACESFitment?.(product)}
          style={styles.fitment}
        />
      )}
    </View>
  );
}

const openDetailsScreen = (productId: string, fitmentVehicle: FitmentVehicle | undefined) =>
  NavigationService.push(
    Routes.ProductDetails({
      productId,
      fitmentVehicle,
      showFitment: true,
      showFulfillment: false,
      hideProductRecommendations: true,
      hideBundleAndRecommenderBanners: true,
    }),
  );

const styles = StyleSheet.create({
  card: {
    ...cardShadow,
    marginHorizontal: scale(16),
    marginVertical: scale(8),
    padding: scale(8),
    borderRadius: scale(8),
    backgroundColor: palette.pure,
  },
  row: { flexDirection: 'row', gap: scale(8) },
  image: { width: imageSize, height: imageSize },
  texts: { flex: 1, gap: scale(4), paddingTop: scale(4) },
  fitment: { marginTop: scale(8) },
});
