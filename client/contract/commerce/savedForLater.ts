import { z } from 'zod';
import { schemas } from '../registry/schemas';

export const UpdateSavedForLaterItemResponseSchema = schemas.register(
  'UpdateSavedForLaterItemResponseSchema',
  z.object({
    savedForLaterItemId: z.string().meta({
      description: 'This is a specific itemId for the SavedForLater list',
      example: '97580738',
    }),
  }),
);

export const AddSavedForLaterItemParamsSchema = z.object({
  productId: z.string().min(1).meta({ example: '15650470' }),
  quantity: z.number().min(1).meta({ example: 1 }),
});

export const AddSavedForLaterItemsRequestSchema = schemas.register(
  'AddSavedForLaterItemsRequestSchema',
  z.object({ items: z.array(AddSavedForLaterItemParamsSchema).min(1) }),
);

/** A saved-for-later entry. It has no quantity, although one is sent when a product is added. */
export const SavedForLaterItemSchema = schemas.register(
  'SavedForLaterItemSchema',
  z.object({
    productId: z.string().min(1).meta({ example: '15650470' }),
    savedForLaterItemId: z.string().meta({ example: '13007' }),
    itemLastUpdate: z.string().meta({ example: '2023-04-25T14:32:27.497Z' }),
  }),
);

export const SavedForLaterResponseSchema = schemas.register(
  'SavedForLaterResponseSchema',
  z.object({ items: z.array(SavedForLaterItemSchema) }),
);

export const RemoveSavedForLaterItemParamsSchema = z.object({
  savedForLaterItemId: z.string().meta({
    description: 'The itemId to be removed from the SavedForLater list.',
    example: '12501',
  }),
});

export type UpdateSavedForLaterItemResponse = z.infer<typeof UpdateSavedForLaterItemResponseSchema>;
export type AddSavedForLaterItemParams = z.infer<typeof AddSavedForLaterItemParamsSchema>;
export type AddSavedForLaterItemsRequest = z.infer<typeof AddSavedForLaterItemsRequestSchema>;
export type SavedForLaterItem = z.infer<typeof SavedForLaterItemSchema>;
export type SavedForLaterResponse = z.infer<typeof SavedForLaterResponseSchema>;
