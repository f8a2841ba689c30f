import { z } from 'zod';
import { schemas } from '../registry/schemas';
import { GenericProductWithOldPriceSchema } from './product';

export const BundleAddonSchema = schemas.register(
  'BundleAddon',
  GenericProductWithOldPriceSchema.extend({
    discountPercentage: z
      .number()
      .optional()
      .meta({ description: 'The discount in percent that the add-on gets within the bundle' }),
  }),
);

export type BundleAddon = z.infer<typeof BundleAddonSchema>;
