import { useMemo } from 'react';
import { useProduct } from '../common/useProduct';
import { useProductPrices } from '../pricing/useProductPrices';
import { ProductDetailsTray, type ProductDetailsTrayProps } from './ProductDetailsTray';

interface Props extends Pick<ProductDetailsTrayProps, 'isVisible' | 'hideTray' | 'onTrayHide' | 'getPrice'> {
  productId: string;
}

/** The details tray for a screen that knows only a product's id, such as that of a cart line. */
export function ProductDetailsTrayWrapper({ productId, getPrice, ...rest }: Props) {
  const { data: product, loading } = useProduct(productId);
  // Whoever opens a recommendation before it has a price hands over none, and not a later one either.
  const lacksPrice = getPrice(productId).loading;
  const unpriced = useMemo(() => (product && lacksPrice ? [product] : undefined), [product, lacksPrice]);
  const prices = useProductPrices(unpriced);
  return (
    <ProductDetailsTray
      {...rest}
      getPrice={lacksPrice ? prices.getPrice : getPrice}
      item={product}
      loading={loading}
    />
  );
}
