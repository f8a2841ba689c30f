import { z } from 'zod';
import { schemas } from '../registry/schemas';
import { ProductAvailabilityStatus } from './availabilityEnums';

export const ProductAvailabilitySchema = schemas.register(
  'ProductAvailability',
  z.object({
    quantity: z.number().meta({ description: 'Quantity on hand' }),
    status: z.enum(ProductAvailabilityStatus).meta({ example: ProductAvailabilityStatus.InStock }),
  }),
);

export const ProductAvailabilityRequestSchema = schemas.register(
  'ProductAvailabilityRequest',
  z.object({
    productIds: z.union([z.string(), z.array(z.string())]).meta({
      description:
        'The SKUs, joined with commas to keep the URL short. A list is accepted from older clients.',
      example: '5140994,20420611',
    }),
    storeIds: z.array(z.string()).meta({ example: ['9968', '2176'] }),
  }),
);

export const ProductsAvailabilityInStoreSchema = schemas.register(
  'ProductsAvailabilityInStore',
  z.object({ products: z.record(z.string(), ProductAvailabilitySchema).meta({ description: 'By SKU' }) }),
);

export const ProductsAvailabilitySchema = schemas.register(
  'ProductsAvailability',
  z.object({
    stores: z
      .record(z.string(), ProductsAvailabilityInStoreSchema)
      .meta({ description: 'By store id. A store may be missing.' }),
  }),
);

export type ProductAvailability = z.infer<typeof ProductAvailabilitySchema>;
export type ProductAvailabilityRequest = z.infer<typeof ProductAvailabilityRequestSchema>;
export type ProductsAvailabilityInStore = z.infer<typeof ProductsAvailabilityInStoreSchema>;
export type ProductsAvailability = z.infer<typeof ProductsAvailabilitySchema>;
