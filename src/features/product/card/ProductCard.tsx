import { memo, useLayoutEffect, useMemo, useRef } from 'react';
import { View } from 'react-native';
import type { ProductPriceAsyncState } from '@/core/catalog/ProductPriceAsyncState';
import type { ACESFitmentState } from '../fitment/useACESFitment';
import { ProductCardContent } from './ProductCardContent';
import type { ProductCardHandlers, ProductCardProps } from './ProductCardProps';
import { productCardFrame } from './productCardFrame';

export type { ProductCardProps };

/**
 * One product in a list. It loads nothing: prices, stock and fitment come from the screen.
 *
 * The screen's lookups and handlers change with every response, for all cards at once. This shell picks the product's
 * own values, so the content renders only when one of them differs. A list may recycle the card: its state is kept by
 * product.
 */
export const ProductCard = memo(function ProductCard(props: ProductCardProps) {
  const {
    getPrice,
    getACESFitment,
    header,
    style,
    getProductStyles,
    productPromotion,
    trackSelectItem,
    openProductDetails,
    openTray,
    onSelect,
    saveItem,
    onItemSaved,
    showPromoDetailsModal,
    onBookmarkIconPress,
    ...options
  } = props;
  const { product } = options;
  const price = useProductPrice(getPrice(product.id));
  const ACESFitment = useProductFitment(options.showFitment ? getACESFitment?.(product) : undefined);
  const handlers = useRef<ProductCardHandlers>(props);
  useLayoutEffect(() => {
    handlers.current = props;
  });
  return (
    <View
      testID={`Product Card ${product.partNumber}`}
      style={[productCardFrame, style, getProductStyles?.(product)]}
    >
      {header}
      <Content
        {...options}
        price={price}
        ACESFitment={ACESFitment}
        productPromotion={price.item?.promotion && productPromotion}
        handlers={handlers}
        hasBookmark={!!onBookmarkIconPress}
        opensOwnDetails={!!openProductDetails}
      />
    </View>
  );
});

const Content = memo(ProductCardContent);

// The lookups wrap their records anew at each call.

const useProductPrice = ({ id, loading, error, item }: ProductPriceAsyncState) =>
  useMemo(() => ({ id, loading, error, item }), [id, loading, error, item]);

const useProductFitment = ({ loading, error, item }: Partial<ACESFitmentState> = {}) =>
  useMemo(() => (loading === undefined ? undefined : { loading, error, item }), [loading, error, item]);
