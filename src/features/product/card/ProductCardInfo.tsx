import type { ReactNode } from 'react';
import {
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import { NavigationInspectorService } from '@/core/navigation/NavigationInspectorService';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import type { FitmentVehicle } from '@/core/navigation/routeParams';
import {
  BatteryRecommenderRouteNames,
  OilBundleBuilderSequenceRouteNames,
} from '@/core/navigation/routeSequences';
import { useFocusCheck } from '@/core/navigation/useFocusCheck';
import { FontWeight } from '@/ui/base/fontFaces';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useFontSizeScaleFactor } from '@/ui/base/useFontSizeScaleFactor';
import { CenteredButton } from '@/ui/controls/CenteredButton';
import { Touchable } from '@/ui/controls/Touchable';
import { RemoteImage } from '@/ui/display/RemoteImage';
import { ProductImagePlaceholderIcon } from '@/ui/icons/productCardIcons';

type Origin = 'card' | 'image';

interface DetailsLink {
  productId: string;
  fitmentVehicle?: FitmentVehicle;
  showFitment?: boolean;
  isRecommendation?: boolean;
}

interface Props extends DetailsLink {
  manufacturerName?: string;
  productName?: string;
  partNumber?: string;
  thumbnail?: string;
  withDetailsLink?: boolean;
  /** Replaces opening the details screen, and its analytics event. */
  navigateToDetails?: (origin: Origin) => void;
  /** Called first on every press. */
  onPress?: () => void;
  /** With enlarged text there may be more. */
  productNameLines?: number;
  hidePartNumber?: boolean;
  imageSize?: number;
  /** Lets the name take the free height, so that what follows it lines up across neighbouring blocks. */
  ensureEvenSpacing?: boolean;
  style?: StyleProp<ViewStyle>;
  imageStyle?: StyleProp<ImageStyle>;
  infoWrapperStyle?: StyleProp<ViewStyle>;
  productNameStyle?: StyleProp<ViewStyle>;
  productNameTextStyle?: StyleProp<TextStyle>;
  /** Shown below the name and the part number. */
  children?: ReactNode;
  /** Shown below the whole row. */
  footer?: ReactNode;
}

const defaultImageSize = scale(112);

/** A product's picture, brand and name, which lead to its details. */
export function ProductCardInfo(props: Props) {
  const { manufacturerName = '', productName = '', partNumber, withDetailsLink, ensureEvenSpacing } = props;
  const imageSize = props.imageSize || defaultImageSize;
  const size = { width: imageSize, height: imageSize };
  // The end of a name ("Front", "Rear") tells parts apart, so enlarged text gets more lines, but not in a carousel's row.
  const needsMoreLines = useFontSizeScaleFactor() > 1 && !ensureEvenSpacing;

  const isFocused = useFocusCheck();
  const press = (origin: Origin) => {
    // The second tap of a double tap would push the details again.
    if (!isFocused()) return;
    props.onPress?.();
    if (props.navigateToDetails) props.navigateToDetails(origin);
    else if (withDetailsLink) openDetails(props, origin);
  };

  const content = (
    <>
      <View style={[styles.row, ensureEvenSpacing && styles.growing]}>
        <CenteredButton
          accessibilityLabel={`Product ${productName} image link`}
          accessibilityHint="Press to go to product details page"
          onPress={() => press('image')}
          style={!ensureEvenSpacing && styles.atTop}
        >
          <RemoteImage
            uri={props.thumbnail}
            loading="eager"
            placeholder={<ProductImagePlaceholderIcon {...size} />}
            style={[size, props.imageStyle]}
          />
        </CenteredButton>
        <View style={[styles.column, ensureEvenSpacing && styles.toBottom, props.infoWrapperStyle]}>
          <View style={[ensureEvenSpacing && styles.evenName, props.productNameStyle]}>
            <ScaledText
              accessibilityLabel={`Product ${manufacturerName} ${productName}`}
              accessibilityRole={withDetailsLink ? 'button' : undefined}
              testID="Product Name"
              numberOfLines={needsMoreLines ? 5 : (props.productNameLines ?? 2)}
              style={[styles.name, props.productNameTextStyle]}
            >
              {!!manufacturerName && <ScaledText style={styles.brand}>{`${manufacturerName} `}</ScaledText>}
              {productName}
            </ScaledText>
          </View>
          {!!partNumber && !props.hidePartNumber && (
            <ScaledText style={styles.partNumber}>{`Part #${partNumber}`}</ScaledText>
          )}
          {props.children}
        </View>
      </View>
      {props.footer}
    </>
  );
  if (!withDetailsLink) return <View style={props.style}>{content}</View>;
  return (
    // Not an element of its own, so that a screen reader reaches the picture, the name and the links one by one.
    <Touchable accessible={false} focusable={false} onPress={() => press('card')} style={props.style}>
      {content}
    </Touchable>
  );
}

function openDetails(
  { productId, fitmentVehicle, showFitment, isRecommendation = false }: DetailsLink,
  origin: Origin,
) {
  const route = NavigationInspectorService.getCurrentRouteName();
  if (route === 'Products') {
    AnalyticsService.trackGAEvent({
      category: EventCategory.ProductList,
      action: origin === 'card' ? 'view details product name' : 'view details product image',
      label: productId,
    });
  }
  const isInOilBuilder = OilBundleBuilderSequenceRouteNames.some((name) => name === route);
  const isInBatteryRecommender = BatteryRecommenderRouteNames.some((name) => name === route);
  NavigationService.push(
    Routes.ProductDetails({
      productId,
      fitmentVehicle,
      showFitment,
      showFulfillment: !isInOilBuilder,
      hideProductRecommendations: isInOilBuilder,
      hideBundleAndRecommenderBanners: isInOilBuilder || isInBatteryRecommender,
      isRecommendation,
    }),
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  growing: { flexGrow: 1 },
  atTop: { alignSelf: 'flex-start' },
  column: { flex: 1, marginLeft: scale(8) },
  toBottom: { justifyContent: 'flex-end' },
  evenName: { flexGrow: 1, justifyContent: 'center' },
  name: { ...typography.body, fontWeight: FontWeight.Book, textAlign: 'left' },
  brand: { fontWeight: FontWeight.Demi },
  partNumber: { ...typography.caption, lineHeight: scale(20) },
});
