import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { ReferenceKey } from '@/core/config/ReferenceKey';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { getAppConfigUrl } from '@/core/store/config';
import { readStore } from '@/core/store/readStore';
import { constructWarrantyDetailsAccessibilityLabel } from '@/features/product/card/constructWarrantyDetailsAccessibilityLabel';
import { ProductCardInfo } from '@/features/product/card/ProductCardInfo';
import { CorePrice } from '@/features/product/pricing/CorePrice';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { useAppActions } from '@/ui/base/useAppActions';
import { TextButton } from '@/ui/controls/TextButton';
import { Price } from '@/ui/display/Price';
import { type DeliveryGroupItem, trackedList } from './deliveryGroups';

interface Props {
  item: DeliveryGroupItem;
  showSingleUnitPrice?: boolean;
  showMoreDetails?: (item: DeliveryGroupItem) => void;
  wrapperStyle?: StyleProp<ViewStyle>;
}

const getWarrantiesUrl = getAppConfigUrl(ReferenceKey.WARRANTIES);

export const OrderItemComponent = memo(function OrderItemComponent({
  item,
  showSingleUnitPrice,
  showMoreDetails,
  wrapperStyle,
}: Props) {
  const { createAndExecuteAppAction } = useAppActions();
  const { productId, productName, manufacturerName, warrantyDetails } = item;
  const trackPress = () =>
    AnalyticsService.trackSelectItem({
      ...trackedList,
      productId,
      productName,
      productBrand: manufacturerName,
      productPrice: item.unitPrice,
    });
  return (
    <View style={[styles.item, wrapperStyle]}>
      <ProductCardInfo
        productId={productId}
        productName={productName}
        manufacturerName={manufacturerName}
        partNumber={item.partNumber}
        thumbnail={item.thumbnail}
        imageSize={scale(80)}
        imageStyle={styles.image}
        withDetailsLink
        onPress={trackPress}
        navigateToDetails={showMoreDetails && (() => showMoreDetails(item))}
      >
        {!!warrantyDetails && (
          <TextButton
            accessibilityLabel={constructWarrantyDetailsAccessibilityLabel(warrantyDetails)}
            onPress={() => createAndExecuteAppAction(readStore(getWarrantiesUrl))}
            textProps={{ numberOfLines: 1 }}
            textStyle={styles.warranty}
          >
            {warrantyDetails}
          </TextButton>
        )}
        <ScaledText accessibilityLabel={`Quantity ${item.quantity}`} style={typography.small}>
          <ScaledText style={typography.smallDemi}>{'Qty: '}</ScaledText>
          {item.quantity}
        </ScaledText>
        <Price
          price={showSingleUnitPrice ? item.unitPrice : item.totalPrice}
          accessibilityLabel="Price"
          style={styles.price}
        />
        {!!item.coreCharge && (
          <CorePrice
            price={item.coreCharge}
            onPress={() => NavigationService.navigate(Routes.CoreChargeInfo())}
          />
        )}
      </ProductCardInfo>
    </View>
  );
});

const styles = StyleSheet.create({
  item: { paddingTop: scale(16), paddingBottom: scale(8) },
  image: { marginRight: scale(8) },
  warranty: { ...typography.caption, color: palette.lightBlue, marginBottom: scale(4), textAlign: 'left' },
  price: { ...typography.bodyBold, marginTop: scale(8) },
});
