import type { ZodSafeParseError, z } from 'zod';
import type { ValidationErrorLocationSchema } from '../../contract/errors/errorSchemas';
import { ValidationError } from '../../contract/errors/typedErrors';

/** The error that the API would answer with, had the record been sent: forms find the faults by field. */
export function getErrorFromParse(
  { error }: ZodSafeParseError<unknown>,
  location: z.infer<typeof ValidationErrorLocationSchema>,
): ValidationError {
  const errors: Record<string, { message: string; location: string; source: string }> = {};
  for (const { path, message } of error.issues) {
    const source = path.join('.');
    // The first fault of a field says what is wrong; the others follow from it.
    errors[source] ??= { message, location, source };
  }
  return new ValidationError({ data: { errors } });
}
