import { z } from 'zod';
import { schemas } from './schemas';

/** An object with no declared fields. Unknown fields pass through. */
export const EmptyObjectSchema = schemas.register(
  'EmptyObject',
  z.looseObject({}).meta({ type: 'object', additionalProperties: false, description: 'An empty object' }),
);

/** A successful response without a body. */
export const VoidSchema = z.void();
