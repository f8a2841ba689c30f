import type { PricesWithDiscount, ProductPriceWithDiscountInfo } from '@client/contract/catalog/price';
import { PricesQuerySchema } from '@client/contract/catalog/productRoutes';
import type { FastifyInstance } from 'fastify';
import { readInput } from '../hosts/readInput';
import { findProduct, type SeedProduct } from '../seed/products';
import { findPromoCode, isReachedBy, type PromoCode } from '../seed/promoCodes';
import { toDollars } from '../world/money';

/** The limit of codes whose discount is uncapped. */
const noLimit = 999_999_99;

export function pricesArea(api: FastifyInstance) {
  api.get('/products/prices', ({ query }): PricesWithDiscount => {
    const { productIds, promoCode } = readInput(PricesQuerySchema, query, 'query');
    const found = productIds
      .split(',')
      .map(findProduct)
      .filter((product) => product !== undefined);
    // Without a promoCode the response has no promotion, while a code that isn't found still gets
    // one, with the status 'error'.
    const promotion = promoCode ? describePromotion(findPromoCode(promoCode)) : undefined;
    const code = promotion?.status === 'ok' ? findPromoCode(promoCode ?? '') : undefined;
    return { prices: found.map((product) => priceOf(product, code)), promotion };
  });
}

/** Product prices only support percentage discounts. */
function describePromotion(code?: PromoCode): PricesWithDiscount['promotion'] {
  if (!code) return { status: 'error' };
  if (code.refusedAs) return { status: 'not-active' };
  // One tier with a missing or zero percentOff makes the whole code not applicable, even if its
  // other tiers are percentages.
  if (!code.tiers.every(({ percentOff }) => percentOff)) return { status: 'not-applicable' };
  const tiers = code.tiers.map(({ minPurchase = 0, percentOff = 0, maxDiscount = noLimit }) => ({
    minPurchase: toDollars(minPurchase),
    percentOff,
    maxDiscount: toDollars(maxDiscount),
  }));
  return { status: 'ok', info: { name: code.name, type: 'percentage-off', tiers } };
}

function priceOf(product: SeedProduct, code?: PromoCode): ProductPriceWithDiscountInfo {
  const { id, regularPrice, salePrice, coreCharge } = product;
  // The reported tier is the index of the last one, whatever the product costs. Both spreads add
  // their key only when it applies, so a product without a core charge has no corePrice at all.
  return {
    id,
    regularRetail: toDollars(regularPrice),
    unitPrice: toDollars(salePrice),
    ...(coreCharge > 0 && { corePrice: toDollars(coreCharge) }),
    ...(code &&
      isReachedBy(code, product) && {
        promotion: { tier: code.tiers.length - 1, priceByTier: pricesByTier(salePrice, code.tiers) },
      }),
  };
}

/** A tier doesn't apply to products that reach the next one by themselves. */
const pricesByTier = (price: number, tiers: PromoCode['tiers']) =>
  tiers.map(({ percentOff = 0, maxDiscount = noLimit }, index) => {
    const next = tiers[index + 1]?.minPurchase;
    // Null keeps the array aligned with the tiers. At $169.99 with tiers from $50, $100 and $200,
    // the first is null because the price reaches $100, and 20% in the second takes off a rounded
    // $34.00, leaving $135.99.
    if (next !== undefined && price >= next) return null;
    return toDollars(price - Math.min(Math.round((price * percentOff) / 100), maxDiscount));
  });
