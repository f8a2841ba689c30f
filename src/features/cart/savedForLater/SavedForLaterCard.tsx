import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import { StyleSheet, View } from 'react-native';
import { AnalyticsService } from '@/core/analytics/AnalyticsService';
import { EventCategory } from '@/core/analytics/EventCategory';
import type { ProductPriceAsyncState } from '@/core/catalog/ProductPriceAsyncState';
import { NavigationInspectorService } from '@/core/navigation/NavigationInspectorService';
import { BaseProductPricing } from '@/features/product/pricing/BaseProductPricing';
import { FontWeight } from '@/ui/base/fontFaces';
import { ScaledText } from '@/ui/base/ScaledText';
import { scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { CardAction } from '../items/CardAction';
import { cartCardFrame } from '../items/cartCardFrame';
import { confirmRemoval } from '../items/confirmRemoval';
import { VerticalDivider } from '../items/VerticalDivider';
import { useSavedItemRemoval } from './useSavedItemRemoval';

interface Props {
  savedForLaterItemId: string;
  product: ProductWithOldPrice;
  price: ProductPriceAsyncState;
  removeLabel: string;
  moveLabel: string;
  addToCart: (product: ProductWithOldPrice, price: ProductPriceAsyncState) => void;
  isLast: boolean;
}

/** A saved product in the cart's preview of the list. */
export function SavedForLaterCard({
  savedForLaterItemId,
  product,
  price,
  removeLabel,
  moveLabel,
  addToCart,
  isLast,
}: Props) {
  const removeEntry = useSavedItemRemoval();
  const remove = () =>
    confirmRemoval('Are you sure you want to remove this item from your Saved for Later list?', () => {
      if (NavigationInspectorService.getCurrentRouteName() === 'CartCheckout') {
        AnalyticsService.trackGAEvent({
          category: EventCategory.SavedForLaterInCart,
          action: 'remove_from_wishlist',
          label: product.id,
        });
      }
      removeEntry(savedForLaterItemId);
    });
  return (
    <View testID={`Saved Item ${product.partNumber}`} style={[styles.card, !isLast && styles.aboveNext]}>
      <ScaledText numberOfLines={2} enlargedLines={5} style={styles.name}>
        <ScaledText style={styles.brand}>{`${product.manufacturerName} `}</ScaledText>
        {product.productName}
      </ScaledText>
      <View style={styles.row}>
        <BaseProductPricing price={price} maxFontSizeScaleFactor={1.2} />
        <View style={styles.actions}>
          <CardAction label={removeLabel} accessibilityHint={product.productName} onPress={remove} />
          <VerticalDivider />
          <CardAction
            label={moveLabel}
            accessibilityHint={product.productName}
            onPress={() => addToCart(product, price)}
            style={styles.move}
          />
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { ...cartCardFrame, padding: scale(12), paddingBottom: scale(4) },
  aboveNext: { marginBottom: scale(12) },
  name: { ...typography.body, fontWeight: FontWeight.Book },
  brand: { fontWeight: FontWeight.Demi },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'space-between' },
  actions: {
    flexDirection: 'row',
    flexGrow: 1,
    flexShrink: 1,
    alignItems: 'center',
    justifyContent: 'flex-end',
  },
  move: { flexShrink: 1, paddingRight: 0 },
});
