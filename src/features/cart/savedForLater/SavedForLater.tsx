import type { ProductWithOldPrice } from '@client/contract/catalog/product';
import type { SavedForLaterItem } from '@client/contract/commerce/savedForLater';
import { memo } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import type { ProductPriceAsyncState } from '@/core/catalog/ProductPriceAsyncState';
import { NavigationService } from '@/core/navigation/NavigationService';
import { Routes } from '@/core/navigation/Routes';
import { countOf } from '@/core/texts/countOf';
import { useProducts } from '@/features/product/common/useProducts';
import { useProductPrices } from '@/features/product/pricing/useProductPrices';
import { ownSize } from '@/ui/base/ownSize';
import { palette } from '@/ui/base/palette';
import { ScaledText } from '@/ui/base/ScaledText';
import { generateHitSlop, scale } from '@/ui/base/scale';
import { typography } from '@/ui/base/typography';
import { TextButton } from '@/ui/controls/TextButton';
import { LoadingIndicator } from '@/ui/screen/LoadingIndicator';
import { trackCartEvent } from '../common/cartAnalytics';
import { useLastLoaded } from '../common/useLastLoaded';
import { SavedForLaterCard } from './SavedForLaterCard';

const MAX_CARDS = 2;

export type MoveToCart = (product: ProductWithOldPrice, price: ProductPriceAsyncState, index: number) => void;

interface Props {
  items: readonly SavedForLaterItem[];
  removeLabel?: string;
  moveLabel?: string;
  addToCart: MoveToCart;
  containerStyle?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
}

/** The cart's preview of the saved-for-later list. */
export const SavedForLater = memo(function SavedForLater({
  items,
  removeLabel = 'Remove',
  moveLabel = 'Move to Cart',
  addToCart,
  containerStyle,
  titleStyle,
}: Props) {
  const { data, loading } = useProducts(items.map(({ productId }) => productId));
  const products = useLastLoaded(data, loading);
  const { getPrice } = useProductPrices(products);
  const saved = (products ?? []).flatMap((product) => {
    const entry = items.find(({ productId }) => productId === product.id);
    return entry ? [{ product, savedForLaterItemId: entry.savedForLaterItemId }] : [];
  });
  if (saved.length === 0) return loading ? <LoadingIndicator visible style={styles.spinner} /> : null;

  const shown = saved.slice(0, MAX_CARDS);

  return (
    <View style={[styles.section, containerStyle]}>
      <View style={styles.titleRow}>
        <ScaledText accessibilityRole="header" style={[styles.title, titleStyle]}>
          {`Saved for Later (${countOf(saved.length, 'Item')})`}
        </ScaledText>
        {shown.length !== saved.length && (
          <TextButton onPress={viewAll} hitSlop={generateHitSlop(scale(8))} textStyle={styles.viewAll}>
            View All
          </TextButton>
        )}
      </View>
      {shown.map((pair, index) => (
        <SavedForLaterCard
          key={pair.savedForLaterItemId}
          {...pair}
          price={getPrice(pair.product.id)}
          removeLabel={removeLabel}
          moveLabel={moveLabel}
          addToCart={(product, price) => addToCart(product, price, index)}
          isLast={index === shown.length - 1}
        />
      ))}
    </View>
  );
});

function viewAll() {
  trackCartEvent('navigate_to_wishlist', 'view all');
  NavigationService.push(Routes.SavedForLater({}));
}

const styles = StyleSheet.create({
  spinner: { ...ownSize, marginVertical: scale(24) },
  section: { alignSelf: 'stretch' },
  titleRow: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scale(8),
    marginHorizontal: scale(16),
    marginBottom: scale(8),
  },
  title: { ...typography.subtitle, flex: 1, lineHeight: scale(26) },
  viewAll: { ...typography.smallDemi, color: palette.darkBlue },
});
