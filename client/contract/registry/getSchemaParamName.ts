import type { z } from 'zod';
import type { ParamMetadata } from './commonHeaderRegistry';

/** Returns the name of the header that a schema describes. */
export function getSchemaParamName(record: z.ZodType) {
  const name = (record.meta()?.param as ParamMetadata | undefined)?.name;
  if (!name) throw new Error('The record describes no header.');
  return name;
}
