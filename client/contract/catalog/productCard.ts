/*
 * Describes the card that leads into a guided flow, the responses that carry one card or a list of
 * them, and the queries that select them. The stored shape has no id; the response shape adds one,
 * and the list wraps that response shape, so a field added to the base reaches both responses. The
 * static types at the end are inferred from the schemas and follow them without a second edit.
 */
import { z } from 'zod';
import { schemas } from '../registry/schemas';

/** The entry card of a guided builder. */
export const ProductCardSchema = z.object({
  builderTitle: z.string().meta({ example: 'Brake Bundle Builder' }),
  builderDescription: z.string(),
  builderImage: z.string().meta({ description: 'A rectangular image' }),
  builderImageSquare: z.string().optional(),
  promoSavings: z.string().optional().meta({ description: "What the card's coupon saves" }),
  promoDescription: z.string().optional().meta({ description: "The rules of the card's coupon" }),
  type: z
    .enum(['Bundle', 'Job', 'Project', 'Recommender'])
    .meta({ description: 'What the guided flow is called' }),
  landingScreen: z.string().optional().meta({ description: 'A link to the "/o" page of the bundle' }),
  categories: z
    .array(z.string())
    .optional()
    .meta({ description: 'The category-based product lists that show the card' }),
});

export const ProductCardResponseSchema = schemas.register(
  'ProductCardResponse',
  ProductCardSchema.extend({ id: z.string().meta({ example: 'oil' }) }),
);

export const GetProductCardByIdParamsSchema = z.object({ id: z.string().meta({ example: 'oil' }) });

export const ProductCardsResponseSchema = schemas.register(
  'ProductCardsResponseSchema',
  z.object({ productCards: z.array(ProductCardResponseSchema) }),
);

/**
 * The refinement tests truthiness, not presence: an empty categoryId beside 'C1002>C20136' passes,
 * since '' is falsy, and so does a query with neither field. Two non-empty values fail with the
 * message below, which the test compares word for word.
 */
export const ProductCardCategorySchema = z
  .object({
    categoryId: z.string().optional().meta({ example: 'C31018' }),
    categoryPathMap: z.string().optional().meta({ example: 'C1002>C20136>C30637' }),
  })
  .refine(
    ({ categoryId, categoryPathMap }) => !(categoryId && categoryPathMap),
    'Only one or none of categoryId and categoryPathMap should be passed',
  );

export type ProductCard = z.infer<typeof ProductCardSchema>;
export type ProductCardResponse = z.infer<typeof ProductCardResponseSchema>;
export type ProductCardsResponse = z.infer<typeof ProductCardsResponseSchema>;
export type ProductCardCategory = z.infer<typeof ProductCardCategorySchema>;
