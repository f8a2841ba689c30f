import { z } from 'zod';
import { schemas } from '../registry/schemas';

export const ProductPriceSchema = schemas.register(
  'ProductPrice',
  z.object({
    id: z.string().meta({ description: 'The SKU' }),
    regularRetail: z.number().meta({ description: 'The regular price without discounts' }),
    corePrice: z
      .number()
      .optional()
      .meta({ description: 'The refundable core charge of parts that can be recycled' }),
    listPrice: z.number().optional(),
    unitPrice: z
      .number()
      .meta({ description: 'The final price now; equal to regularRetail when no discount applies' }),
  }),
);

const ProductPriceWithDiscountInfoSchema = schemas.register(
  'ProductPriceWithDiscountInfo',
  ProductPriceSchema.extend({
    promotion: z
      .object({
        tier: z.number().meta({
          description: 'Index, from 0, of the highest tier of the promotion that applies to the product',
        }),
        priceByTier: z.array(z.number().nullable()).meta({
          description: "The price under each of the promotion's tiers; null where the tier does not apply",
          example: [null, 34],
        }),
      })
      .optional(),
  }),
);

const PromotionInfoSchema = z.object({
  name: z.string(),
  type: z.enum(['percentage-off', 'percentage-off-exclude-product-promos']),
  tiers: z.array(
    z.object({
      minPurchase: z
        .number()
        .meta({ description: 'The order amount from which the tier applies', example: 0 }),
      percentOff: z.number().meta({ example: 10 }),
      maxDiscount: z.number().meta({ description: "Upper limit of the tier's discount", example: 5 }),
    }),
  ),
});

export const PricesWithDiscountSchema = z.object({
  prices: z.array(ProductPriceWithDiscountInfoSchema),
  promotion: z
    .discriminatedUnion('status', [
      z.object({ status: z.literal('error') }),
      z.object({ status: z.literal('not-active') }),
      z.object({ status: z.literal('not-applicable') }),
      z.object({ status: z.literal('ok'), info: PromotionInfoSchema }),
    ])
    .optional()
    .meta({ description: 'The state of the promotion whose code was sent with the request' }),
});

/** Where the store of a price request comes from. */
export const PriceReferralSchema = z.enum(['pla', 'lia', 'none']);

export type ProductPrice = z.infer<typeof ProductPriceSchema>;
export type ProductPriceWithDiscountInfo = z.infer<typeof ProductPriceWithDiscountInfoSchema>;
export type PricesWithDiscount = z.infer<typeof PricesWithDiscountSchema>;
export type PriceReferral = z.infer<typeof PriceReferralSchema>;
