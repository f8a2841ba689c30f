import type { z } from 'zod';
import type { ValidationErrorLocationSchema } from '../../contract/errors/errorSchemas';
import { ValidationError } from '../../contract/errors/typedErrors';

export interface ParseFailure {
  success: false;
  error: { issues: { path: PropertyKey[]; message: string }[] };
}

/** Builds the error that the API would respond with to this input, so that forms can show errors by field. */
export function getErrorFromParse(
  { error }: ParseFailure,
  location: z.infer<typeof ValidationErrorLocationSchema>,
): ValidationError {
  const errors: Record<string, { message: string; location: string; source: string }> = {};
  for (const { path, message } of error.issues) {
    const source = path.join('.');
    // A field's first issue is the cause; the others follow from it.
    errors[source] ??= { message, location, source };
  }
  return new ValidationError({ data: { errors } });
}
