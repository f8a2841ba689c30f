import { filtersOf, findOilOffers, oilAddons } from '../seed/oilBundles';
import type { SeedProduct } from '../seed/products';
import type { CartState } from './cart';
import { toCents } from './money';
import type { Promotion } from './promotions';

/**
 * Keeps the word of the oil bundle builder: an oil and a filter cost together what its offer says, and one of each
 * add-on is cheaper or free.
 */
export function bundlesOf({ lines }: CartState): Promotion[] {
  const products = lines.map(({ product }) => product);
  const offer = findOilOffers([], [], [])
    .map(({ name, price, viscosities = [], filterIdentifiers }) => {
      const oil = products.find(({ id }) => viscosities.some(({ oilProductId }) => oilProductId === id));
      const filter = oil && filtersOf(filterIdentifiers).find((product) => products.includes(product));
      return filter && { name, oil, filter, price: toCents(Number(price)) };
    })
    .find((found) => found !== undefined);
  if (!offer) return [];

  const { name, oil, filter, price } = offer;
  const addons = oilAddons().filter(({ product }) => products.includes(product));
  return [
    toPromotion('OILCHANGE', name, [oil, filter], oil.salePrice + filter.salePrice - price),
    ...addons.map(({ product, discountPercentage = 0 }) => {
      const amountOff = Math.round((product.salePrice * discountPercentage) / 100);
      const about = `${discountPercentage}% off with an oil change`;
      return toPromotion(`OILCHANGE-${product.partNumber}`, about, [product], amountOff);
    }),
  ].filter(({ tiers }) => tiers.every(({ amountOff }) => amountOff > 0));
}

const toPromotion = (code: string, name: string, products: SeedProduct[], amountOff: number) => ({
  kind: 'bundle' as const,
  promoType: 'OI' as const,
  code,
  name,
  tiers: [{ amountOff }],
  reaches: ({ product }: { product: SeedProduct }) => products.includes(product),
});
