import { z } from 'zod';
import { schemas } from './schemas';

/** An object without members; what it holds all the same passes through. */
export const EmptyObjectSchema = schemas.register(
  'EmptyObject',
  z.looseObject({}).meta({ type: 'object', additionalProperties: false, description: 'An empty object' }),
);

/** The success of an operation that answers without a body. */
export const VoidSchema = z.void();
