import type { ValidationErrorLocationSchema } from '@client/contract/errors/errorSchemas';
import { ValidationError } from '@client/contract/errors/typedErrors';
import type { z } from 'zod';
import { ApiError } from './ApiError';

/**
 * Validates part of a request against the contract's schema. Throws an API error that lists each invalid
 * field.
 */
export function readInput<Schema extends z.ZodType>(
  schema: Schema,
  input: unknown,
  location: z.infer<typeof ValidationErrorLocationSchema>,
): z.infer<Schema> {
  const { success, data, error } = schema.safeParse(input ?? {});
  if (success) return data;
  const faults = error.issues.map(({ path, message }) => ({ field: path.join('.'), message }));
  throw new ApiError(ValidationError, faults.map(({ field, message }) => `${field}: ${message}`).join('; '), {
    errors: Object.fromEntries(
      faults.map(({ field, message }) => [field, { message, location, source: field }]),
    ),
  });
}
