import { z } from 'zod';
import { schemas } from '../registry/schemas';

const CategoryIdentitySchema = z.object({
  id: z.string().meta({ example: 'C1016' }),
  groupId: z.string().meta({ example: '14932' }),
  name: z.string(),
});

const searchPageUrl = z.string().meta({ description: "The URL of the category's search page" });

/** A node of the category menu. */
export const ProductCategorySchema = schemas.register(
  'ProductCategory',
  CategoryIdentitySchema.extend({
    moreURL: z.string().optional().meta({ description: 'The URL of the category\'s "/o" page' }),
    url: searchPageUrl.optional(),
    get categories() {
      return z.array(ProductCategorySchema).optional();
    },
  }),
);

export const CategoryInfoSchema = schemas.register(
  'CategoryInfo',
  CategoryIdentitySchema.extend({ url: searchPageUrl }),
);

export const ParentCategoryInfoSchema = schemas.register(
  'ParentCategoryInfo',
  CategoryInfoSchema.extend({ level: z.string().meta({ example: 'L3' }) }),
);

export const CategorySchema = schemas.register(
  'Category',
  z.object({
    categoryInfo: CategoryInfoSchema,
    parentCategories: z.array(ParentCategoryInfoSchema).optional(),
    relatedCategories: z.array(CategoryInfoSchema).optional(),
    subCategories: z.array(CategoryInfoSchema).optional(),
  }),
);

export const CategoryGroupIdSchema = schemas.register(
  'CategoryGroupId',
  z.object({ groupId: z.string().meta({ example: '15274' }) }),
);

export const CategoryGroupIdsParamSchema = z.object({
  ids: z
    .array(z.string())
    .min(1)
    .meta({ description: 'The group ids of the categories', example: ['15274', '15276'] }),
});

export const CategoriesInfoResultSchema = schemas.register(
  'CategoriesInfoResult',
  z.object({ categories: z.array(CategorySchema) }),
);

export type ProductCategory = z.infer<typeof ProductCategorySchema>;
export type CategoryInfo = z.infer<typeof CategoryInfoSchema>;
export type ParentCategoryInfo = z.infer<typeof ParentCategoryInfoSchema>;
export type Category = z.infer<typeof CategorySchema>;
export type CategoryGroupId = z.infer<typeof CategoryGroupIdSchema>;
export type CategoryGroupIdsParam = z.infer<typeof CategoryGroupIdsParamSchema>;
export type CategoriesInfoResult = z.infer<typeof CategoriesInfoResultSchema>;
