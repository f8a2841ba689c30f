import type { BasicProductInfoWithOldPrice } from '@client/contract/catalog/product';
import { memo, type ReactNode, useCallback } from 'react';
import {
  type ListRenderItem,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import type { ProductPriceAsyncState } from '@/core/catalog/ProductPriceAsyncState';
import type { FitmentVehicle } from '@/core/navigation/routeParams';
import { ownSize } from '@/ui/base/ownSize';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { scaleFont } from '@/ui/base/scaleFont';
import { typography } from '@/ui/base/typography';
import { TouchableBlock } from '@/ui/controls/TouchableBlock';
import { Carousel } from '@/ui/display/Carousel';
import { Divider } from '@/ui/display/Divider';
import { Rating } from '@/ui/display/Rating';
import { ProductCardInfo } from '../card/ProductCardInfo';
import { ProductRecommendationSpotPrice } from './ProductRecommendationSpotPrice';

type Product = BasicProductInfoWithOldPrice;

export interface ProductsCarouselOptions {
  withDivider?: boolean;
  /** Like `fitmentVehicle`, only passed on to the product details: the cards show no fitment. */
  showFitment?: boolean;
  fitmentVehicle?: FitmentVehicle;
  /** Gives each card an "Add to Cart" button. */
  addToCart?: (product: Product, price: ProductPriceAsyncState, title: string, index: number) => void;
  /** `title` is in lower case and `position` counts from 1. */
  trackRecommendationSelection?: (selection: { title: string; sku: string; position: number }) => void;
  /** Replaces opening the product details screen. */
  showProductDetails?: (product: Product, price: ProductPriceAsyncState) => void;
  containerStyle?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
  /** Applies to the row's scrolling content. */
  listStyle?: StyleProp<ViewStyle>;
  cardStyle?: StyleProp<ViewStyle>;
}

interface Props extends ProductsCarouselOptions {
  title: string;
  items: readonly Product[];
  getPrice: (productId: string) => ProductPriceAsyncState;
  trackSelectItem?: (product: Product, title: string) => void;
  footer?: ReactNode;
}

/** A titled row of small product cards. */
export const ProductsCarousel = memo(function ProductsCarousel({
  title,
  items,
  withDivider = false,
  showFitment,
  fitmentVehicle,
  addToCart,
  getPrice,
  footer,
  containerStyle,
  titleStyle,
  listStyle,
  cardStyle,
  trackSelectItem,
  trackRecommendationSelection,
  showProductDetails,
}: Props) {
  const renderCard = useCallback<ListRenderItem<Product>>(
    ({ item, index }) => {
      const price = getPrice(item.id);
      const track = () => {
        trackRecommendationSelection?.({ title: title.toLowerCase(), sku: item.id, position: index + 1 });
        trackSelectItem?.(item, title);
      };
      return (
        <ProductCardInfo
          withDetailsLink
          isRecommendation
          ensureEvenSpacing
          productId={item.id}
          thumbnail={item.thumbnail}
          manufacturerName={item.manufacturerName}
          productName={item.productName}
          showFitment={showFitment}
          fitmentVehicle={fitmentVehicle}
          onPress={track}
          navigateToDetails={showProductDetails && (() => showProductDetails(item, price))}
          imageSize={scale(64)}
          imageStyle={styles.image}
          productNameTextStyle={styles.name}
          style={[styles.card, cardStyle]}
          footer={
            addToCart && (
              <TouchableBlock
                rounded
                label="Add to Cart"
                accessibilityLabel="Add To Cart"
                accessibilityHint={item.productName}
                onPress={() => addToCart(item, price, title, index)}
                style={styles.button}
              />
            )
          }
        >
          <Rating inBrackets rating={item.reviewAverageScore} reviewsCount={item.reviewsCount} />
          <ProductRecommendationSpotPrice productPriceAsyncState={price} />
        </ProductCardInfo>
      );
    },
    [
      title,
      getPrice,
      showFitment,
      fitmentVehicle,
      addToCart,
      cardStyle,
      trackSelectItem,
      trackRecommendationSelection,
      showProductDetails,
    ],
  );
  return (
    <View style={containerStyle}>
      <ScaledText accessibilityRole="header" style={[styles.title, titleStyle]}>
        {title}
      </ScaledText>
      <Carousel
        data={items}
        renderItem={renderCard}
        initialNumToRender={3}
        contentContainerStyle={[styles.list, listStyle]}
      />
      {footer}
      {withDivider && <Divider style={styles.divider} />}
    </View>
  );
});

const styles = StyleSheet.create({
  title: { ...typography.bodyBold, marginHorizontal: scale(16), marginVertical: scale(8) },
  // The row is clipped at a whole pixel, which could cut off the cards' lower border.
  list: { paddingBottom: scale(1) },
  card: {
    flexGrow: 1,
    width: scale(270),
    padding: scale(8),
    borderWidth: scale(1),
    borderColor: palette.gray,
    borderRadius: scale(4),
    backgroundColor: palette.pure,
  },
  image: { marginRight: scale(8) },
  name: { fontSize: scaleFont(14), lineHeight: scale(22) },
  button: { ...ownSize, marginTop: scale(8) },
  divider: { marginTop: scale(16) },
});
