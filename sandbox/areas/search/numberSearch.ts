import { products, type SeedProduct } from '../../seed/products';

/** Normalises a number, ignoring case and punctuation: "kpl 94r" matches KPL-94R. */
const bare = (number: string) => number.toLowerCase().replace(/[^a-z0-9]/g, '');

/** Finds products by part number, SKU or barcode. */
export function findByNumber(text: string): SeedProduct[] {
  const wanted = bare(text);
  return products().filter(({ id, partNumber, barcode }) => [id, bare(partNumber), barcode].includes(wanted));
}

/** Finds the replacements for a part, given its own number or the vehicle maker's. */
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
