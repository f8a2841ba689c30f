import { filtersOf, findOilOffers, oilAddons } from '../seed/oilBundles';
import type { SeedProduct } from '../seed/products';
import type { CartState } from './cart';
import { toCents } from './money';
import type { Promotion } from './promotions';

/**
 * Applies the oil bundle builder's offers: an oil and a filter together cost the offer's price, and one of
 * each gift is free. Paid add-ons cost their usual price whatever their percentage, as in the builder's total.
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
  const gifts = oilAddons().filter(
    ({ product, discountPercentage }) => discountPercentage === 100 && products.includes(product),
  );
  return [
    toPromotion('OILCHANGE', name, [oil, filter], oil.salePrice + filter.salePrice - price),
    ...gifts.map(({ product }) =>
      toPromotion(`OILCHANGE-${product.partNumber}`, 'Free with an oil change', [product], product.salePrice),
    ),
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
