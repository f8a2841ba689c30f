import { isEqual } from '@client/core/util/isEqual';
import { memo, useLayoutEffect, useRef } from 'react';
import { View } from 'react-native';
import { ProductCardContent } from './ProductCardContent';
import type { ProductCardContentProps, ProductCardHandlers, ProductCardProps } from './ProductCardProps';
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
  const price = getPrice(product.id);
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
        ACESFitment={options.showFitment ? getACESFitment?.(product) : undefined}
        productPromotion={price.item?.promotion && productPromotion}
        handlers={handlers}
        hasBookmark={!!onBookmarkIconPress}
        opensOwnDetails={!!openProductDetails}
      />
    </View>
  );
});

type ContentKey = keyof ProductCardContentProps;

/** Small records that arrive as new objects although nothing in them has changed. */
const comparedByValue = new Set<ContentKey>([
  'price',
  'ACESFitment',
  'productPromotion',
  'previouslySelectedFulfillment',
]);

const Content = memo(ProductCardContent, (before, now) =>
  ([...Object.keys(before), ...Object.keys(now)] as ContentKey[]).every((key) =>
    comparedByValue.has(key) ? isEqual(before[key], now[key]) : before[key] === now[key],
  ),
);
