import type { Product } from '@client/contract/catalog/product';
import { StyleSheet } from 'react-native';
import { FontWeight } from '@/ui/base/fontFaces';
import { ScaledText, type ScaledTextProps } from '@/ui/base/ScaledText';

type Named = Pick<Product, 'manufacturerName' | 'productName'>;

export const getProductTitle = ({ manufacturerName, productName }: Named) =>
  `${manufacturerName} ${productName}`;

/** A product's full name, with its manufacturer set off in a heavier weight. */
export function ProductTitle({ product, style, ...rest }: ScaledTextProps & { product: Named }) {
  return (
    <ScaledText {...rest} style={[style, styles.name]}>
      <ScaledText style={styles.manufacturer}>{product.manufacturerName} </ScaledText>
      {product.productName}
    </ScaledText>
  );
}

const styles = StyleSheet.create({
  name: { fontWeight: FontWeight.Book },
  manufacturer: { fontWeight: FontWeight.Demi },
});
