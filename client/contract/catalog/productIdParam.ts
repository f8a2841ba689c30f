import { z } from 'zod';

/** The path parameter that identifies a product. */
export const productIdParam = (description = 'The product id') =>
  z.object({ id: z.string().meta({ description, example: '15790015' }) });
