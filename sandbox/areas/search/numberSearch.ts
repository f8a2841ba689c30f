import { products, type SeedProduct } from '../../seed/products';

/** Numbers are the same however they are set: "kpl 94r" is KPL-94R. */
const bare = (number: string) => number.toLowerCase().replace(/[^a-z0-9]/g, '');

/** Products with a part number, an SKU or a barcode. */
export function findByNumber(text: string): SeedProduct[] {
  const wanted = bare(text);
  return products().filter(({ id, partNumber, barcode }) => [id, bare(partNumber), barcode].includes(wanted));
}

/** What a part can be replaced by. It is named by its own number or by that of the vehicle's maker. */
export function findInterchangeable(text: string): SeedProduct[] {
  const wanted = bare(text);
  const [named] = findByNumber(text);
  return products().filter(
    (product) =>
      product !== named &&
      product.fit &&
      (named
        ? product.partType === named.partType &&
          product.fit.variant === named.fit?.variant &&
          product.fit.side === named.fit.side
        : bare(product.originalNumber ?? '') === wanted),
  );
}
