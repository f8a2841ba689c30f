import { useProduct } from '../common/useProduct';
import { ProductDetailsTray, type ProductDetailsTrayProps } from './ProductDetailsTray';

interface Props extends Pick<ProductDetailsTrayProps, 'isVisible' | 'hideTray' | 'onTrayHide' | 'getPrice'> {
  productId: string;
}

/** The details tray for a screen that knows only a product's id, such as that of a cart line. */
export function ProductDetailsTrayWrapper({ productId, ...rest }: Props) {
  const { data: product, loading } = useProduct(productId);
  return <ProductDetailsTray {...rest} item={product} loading={loading} />;
}
